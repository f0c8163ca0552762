/*
 * Lays out the wait for opponents: the stage, a headline, up to four seats and the button to
 * leave. The menu's phases work on the headline and the button through the fields that Build
 * fills. A seat begins in its searching look and changes to a player's photo and name when the
 * menu calls Show.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Knockout.Screens;

partial class KnockoutMatchingMenu
{
    /// <summary>By seat; the first is the player's.</summary>
    readonly SeatView[] seats = [new(Palette.Gold), new(Color.White), new(Color.White), new(Color.White)];

    Label stage = null!, headline = null!;
    /// <summary>
    /// Hidden once opponents are found and locked while the server is asked to let the player go.
    /// The group of fixed size around it keeps its place in the column, so the rest doesn't move.
    /// </summary>
    Button leaveBtn = null!;

    protected override Component Shade() => Panel(Plates.Dusk).Themed(ThemeElement.ObjectType.KnockoutMatching);

    protected override Part[] Build() => Popup(Column(
        Group(Panel(Splendor.Rays).Share(2.6f), Panel(GameArt.Knockout).Fill()).Sized(220, 220),
        stage = Title("", 34, Palette.Gold, TextAlign.Center),
        headline = Title("", 54, align: TextAlign.Center),
        Space(16),
        Row(seats[0], Title(T("KNOCKOUT.MATCHING.VERSUS"), 72, Palette.Orange).Over(DeepShadow), seats[1], seats[2], seats[3])
            .Gaps(36).Centered(),
        Space(16),
        Group(leaveBtn = Button(Plates.Red, T("CANCEL")).Named("Leave").Fill().OnClick(ReturnPreviousMenu)).Sized(320, 84)
    ).Gaps(16).Centered().AtCenter());

    /// <summary>One seat of the coming table.</summary>
    sealed class SeatView(Color ring) : View
    {
        Photo photo = null!;
        Label name = null!;
        SpinnerGraphic search = null!;

        /// <summary>
        /// Undoes all that Show has set, as the same seats serve each showing of the screen.
        /// </summary>
        public void ShowSearching()
        {
            photo.SetArgs("RESOURCE_Avatars/ProfileSearching");
            name.Words = T("KNOCKOUT.MATCHING.OPPONENT");
            search.Object.SetActive(true);
        }

        public void Show(string playerName, string? photoUrl)
        {
            photo.SetArgs(photoUrl);
            name.Text = playerName;
            search.Object.SetActive(false);
            AnimationUtils.GetFlatScaleBounce(photo.Rect, 0.4, 1.15f);
        }

        /// <summary>
        /// The negative insets let the spinner stand out around the photo by 18 on each side: 190 +
        /// 2 × 18 = 226.
        /// </summary>
        protected override Part[] Build() =>
        [
            Column(
                photo = Avatar(ring: ring).Sized(190, 190).With(search = Spinner().Fill(-18, -18, -18, -18)),
                name = Title("", 30, align: TextAlign.Center).Cuttable()
            ).Gaps(28, new Padding(16, 36, 16, 28)).Centered().Sized(280).On(Plates.Panel),
        ];
    }
}
