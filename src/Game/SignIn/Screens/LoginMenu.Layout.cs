/*
 * Builds the sign-in screen and keeps the parts that the rest of the class switches on and off.
 * The choices and the loading bar share the middle of the screen, and SetPanelState shows one of
 * them at a time. Each choice button carries its login type to LoginGame. Which service buttons
 * exist is asked of LoginHelper while Build runs, so a service added with Use after that has no
 * button in a screen already built.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.SignIn.Screens;

partial class LoginMenu
{
    const float MiddleWidth = 640, NameWidth = 560;

    static readonly VectorSprite standingShadow = new((painter, size) =>
        painter.Shadow(size.ToArea(), new(0, 40, Color.Black.WithAlpha(0.55f)), size.Y / 2), 50);

    /// <summary>
    /// Null until Build has run; the panel methods and MainButton rely on them.
    /// </summary>
    ColumnLayout choices = null!;
    RowLayout userAgreementPanel = null!, legalLinks = null!;
    Button guest = null!;
    LoginLoadingBar sceneLoader = null!;

    /// <summary>
    /// The choices are centred lower when there is a row of services, so that their top stays put.
    /// With the offline button they are 300 high around 278, or 204 around 232, and begin near 130
    /// both times.
    /// </summary>
    protected override Part[] Build() =>
    [
        Panel(Grounds.Lobby).Themed(ThemeElement.ObjectType.Login).Fill(),
        Table(),
        Row(Wing(GameArt.Of(GAME_TYPES.OKEY_101)), Space(MiddleWidth), Wing(GameArt.Knockout)).Centered().Fill(top: 270),
        new Aces().Themed(ThemeElement.ObjectType.LoginSpade).AtCenter(0, -325, 0, 0),
        Panel(Logo.Name).AtCenter(0, -98, NameWidth, Logo.Ratio * NameWidth).Arrives(0),
        Label(T("LOGIN.GAMES"), 32, color: Palette.SecondText).AtCenter(0, 26).Arrives(Motion.NextRow),
        choices = Choices().AtCenter(0, HasServices ? 278 : 232, 600).Arrives(2 * Motion.NextRow),
        sceneLoader = new LoginLoadingBar().AtCenter(0, 220, 600).Arrives(0),
        Row(userAgreementPanel = Agreement(), legalLinks = Row(Terms(), Note("·"), Privacy()).Gaps(12), Note("·"), Note(Version))
            .Gaps(12).AtFoot(0, 47),
    ];

    /// <summary>It fades in, so the first picture doesn't wait for it.</summary>
    static Image Table()
    {
        var table = Panel(TableTops.FarSide).Fill(top: 70);
        table.Rect.AnchorMax = new(1, 0.5f); // from the middle down, also in a window that is higher than wide
        table.Object.Add<FadeIn>();
        return table;
    }

    /// <summary>A picture that stands on the table beside the choices.</summary>
    static ColumnLayout Wing(VectorSprite picture) => Column(
        Group(Panel(Splendor.Glow).Share(1.7f), Panel(standingShadow).AtFoot(0, 14, 250, 36), Panel(picture).Fill())
            .Sized(360, 360).Arrives(4 * Motion.NextRow)).Centered().Grow();

    /// <summary>
    /// A null leaves that row out, so with neither services nor offline play only the guest button
    /// remains.
    /// </summary>
    ColumnLayout Choices() => Column(
        guest = Choice(Plates.Green, Icons.Account, T("LOGIN.GUEST"), LOGIN_TYPES.GUEST, 38).Sized(height: 96),
        HasServices
            ? Row(Service(LOGIN_TYPES.FACEBOOK, Icons.Facebook, T("LOGIN.FACEBOOK")), Service(LOGIN_TYPES.GOOGLE, Icons.Google, T("LOGIN.GOOGLE")))
                .Gaps(24).Stretched().Sized(height: 84)
            : null,
        Config.IsOfflineActive ? Choice(Plates.Orange, Icons.Robot, T("LOGIN.OFFLINE"), LOGIN_TYPES.OFFLINE).Sized(height: 84) : null
    ).Gaps(HasServices ? 18 : 24);

    /// <summary>
    /// Only these two have buttons here. Another service passed to Use would count as offered, but
    /// it also needs its own Service call in Choices.
    /// </summary>
    static bool HasServices => LoginHelper.Instance.IsOffered(LOGIN_TYPES.FACEBOOK) || LoginHelper.Instance.IsOffered(LOGIN_TYPES.GOOGLE);

    Button? Service(LOGIN_TYPES type, Icons icon, Words name) =>
        LoginHelper.Instance.IsOffered(type) ? Choice(Plates.Blue, icon, name, type).Grow() : null;

    Button Choice(Plate plate, Icons icon, Words text, LOGIN_TYPES type, float size = 30) =>
        Button(plate, icon, text, size).OnClick(() => LoginGame(type));

    static RowLayout Agreement() => Row(
        Note(T("LOGIN.AGREEMENT.START")), Space(6), Terms(), Space(6), Note(T("LOGIN.AGREEMENT.AND")), Space(6),
        Privacy(), Note(T("LOGIN.AGREEMENT.END")));

    /// <summary>
    /// Made anew on each call, as the agreement and the short links both show them and each row
    /// needs its own buttons.
    /// </summary>
    static Button Terms() => Link(T("LOGIN.TERMS_OF_SERVICE"), 22).OnClick(() => NativeUtilsFactory.OpenInOwnLanguage(Config.TermOfUseURL));
    static Button Privacy() => Link(T("LOGIN.PRIVACY_POLICY"), 22).OnClick(() => NativeUtilsFactory.OpenInOwnLanguage(Config.PrivacyURL));
}
