using Tarvo.Game.Foundation.Unused;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Social.Profiles;

/// <summary>A player's photo, name, level and wealth. The player's own amounts lead to the store.</summary>
public sealed class ProfileInfoHelper(STORE_PATHS chipPath, STORE_PATHS moneyPath) : View
{
    Photo photo = null!;
    Label nameText = null!, levelText = null!;
    AmountLabel chips = null!, tarvoMoney = null!;
    Button chipBtn = null!, moneyBtn = null!;
    bool isItMe;

    /// <summary>1 for a heading, more on a card.</summary>
    public float Zoom { get; init; } = 1;

    /// <summary>Off in the profile itself, which the photo would open. There a new photo is shown before the account has it.</summary>
    public bool OpensProfile { get; init; } = true;

    /// <summary>What stands below the name.</summary>
    public Part Subtitle { get; init; }

    public static string GetBold(object? value) => $"<b>{Markup.Escape($"{value}")}</b>";

    /// <summary>In bold and gold, for marked-up texts.</summary>
    public static string GetFormattedValue(object? value) => $"<color=#C99E31FF>{GetBold(value)}</color>";

    public static Words GetHoroscope(int sign) => T(sign < 1 ? "UNKNOWN" : $"HOROSCOPE_{sign}");

    public static VectorSprite? GetHoroscopeSprite(int sign) => Pictures.Find($"RESOURCE_Horoscopes/{sign}");

    public static Words GetLocation(string? location) => string.IsNullOrEmpty(location) ? T("UNKNOWN") : location;

    /// <summary>Makes a value, in bold and gold, the only parameter of a text.</summary>
    public static void SetText(LocalizationText text, object? value)
    {
        FormattableString marked = $"{GetFormattedValue(value)}"; // the tags of a plain string would be shown
        text.SetParams(marked);
    }

    public void Show(SetUserProfileViewModel profile)
    {
        photo.SetArgs(profile.PhotoUrl, OpensProfile ? profile.DbId : null, profile.DisplayBadge);
        photo.Ring.Ring = profile.IsItMe ? Palette.Gold : Color.White;
        (nameText.Text, levelText.Text) = (profile.Name, $"{profile.Level}");
        (chips.Amount, tarvoMoney.Amount) = (profile.Chip, profile.TarvoMoney);
        chipBtn.Enabled = moneyBtn.Enabled = isItMe = profile.IsItMe;
        FollowAccount();
        // A server may keep the premium currency of others to itself.
        moneyBtn.Object.SetActive(profile.IsItMe || profile.TarvoMoney > 0);
    }

    protected override Part[] Build()
    {
        var level = LevelTag(out levelText, 22 * Zoom);
        photo = Avatar().Sized(124 * Zoom, 124 * Zoom).With(level.AtFoot(0, 8));
        chipBtn = StoreButton("ProfileChips", chips = Chips(0, 22 * Zoom), () => StoreMenu.OpenStore(chipPath, StoreMenu.TABS.CHIP));
        moneyBtn = StoreButton("ProfileGems", tarvoMoney = Gems(0, 22 * Zoom),
            () => StoreMenu.OpenStore(moneyPath, StoreMenu.TABS.TARVO_MONEY));
        var texts = Column(nameText = Title("", 32 * Zoom).Cuttable(), Subtitle, Row(chipBtn, moneyBtn).Gaps(10)).Gaps(8).Grow();
        return [Row(photo, texts).Gaps(20 * Zoom)];
    }

    protected override void OnEnable()
    {
        this.ListenToVariables(FollowAccount, UserVariableNames.LEVEL, UserVariableNames.COIN, UserVariableNames.TARVO_MONEY);
        Listen(BalanceHold.OnChange, FollowAccount);
    }

    /// <summary>Keeps the player's own numbers current: the profile holds them as they were when it was requested.</summary>
    void FollowAccount()
    {
        if (!isItMe || GameManager.Account is not { } account) return;
        (levelText.Text, chips.Amount, tarvoMoney.Amount) = (
            $"{account.Level}", BalanceHold.Known(IAPBtnFeature.TYPE.CHIP), BalanceHold.Known(IAPBtnFeature.TYPE.TARVO_MONEY));
    }

    Button StoreButton(string name, AmountLabel amount, Action open) =>
        Row(amount).Gaps(0, new Padding(12, 0, 16, 0)).Sized(height: 48 * Zoom).On(Plates.Balance).Named(name)
            .AsButton(open);
}
