using static Tarvo.Game.Foundation.Storage.PlayerPrefKeys;

namespace Tarvo.Game.Account;

/// <summary>
/// Gives each player of a shared computer their own choices and first hints, and screens that remember nothing of the others.
/// The usual keys hold the choices of whoever signed in last; the others' wait under keys that end with the number of the account.
/// </summary>
sealed class OwnChoices : Startup
{
    const string EndOfTabKeys = "_tab";

    static readonly string[] keys =
    [
        CardPack.LastSelectedPack, CardPack.LastSelectedTilePack, CardPack.LastFreePack, CardPack.LastFreeTilePack,
        CardPack.ForcedDefaultCardPack,
        RoomSelection.LastSelectedBetTurbo, RoomSelection.LastSelectedBetLoge, RoomSelection.LastSelectedFinishIndex,
        RoomSelection.LastPrivateTableTarget, RoomSelection.LastBetTablePopover,
        FootballBetsDontAskAgain, KnockoutRulesShowed, LastEnteredPromoCode, NewGiftsSeen, RecentlyAvatars, OfflineChoices,
        AlreadyShowedMissionPlayerPrefKey, LastReadVersion, AutoLBUserDataPrefKey, NewKnockoutAvailableAnim, RatingAsked,
        OfflineTotalPlayedGameCount, OfflineWinGameCount,
        OkeyTutorial, ScratchHelper, PistiTooltipCount, PistiResponseKey, VoiceChatNew, NewTags,
        SlotOnboarding(0), SlotOnboarding(1), SlotOnboarding(2),
    ];

    // At the login, because the settings that follow it already read some of these choices.
    public override void Run() => ServerChannels.OnLogin.AddListener(_ =>
    {
        if (ConnectionManager.LobbyUser is { } user) ChangeTo(user.Name);
    }, SFS_TYPE.LOBBY);

    static void ChangeTo(string account)
    {
        var last = PlayerPrefsUtils.GetValue(LastAccount, account);
        PlayerPrefsUtils.SetValue(LastAccount, account);
        if (last == account) return;
        var (stored, end) = (GameEngine.Current.Storage.Keys.ToList(), $"@{account}");
        foreach (var key in stored.Where(key => keys.Contains(key) || key.EndsWith(EndOfTabKeys, StringComparison.Ordinal)))
            PlayerPrefsUtils.Move(key, $"{key}@{last}");
        foreach (var key in stored.Where(key => key.EndsWith(end, StringComparison.Ordinal)))
            PlayerPrefsUtils.Move(key, key[..^end.Length]);
        MenuManager.RemoveHiddenMenus();
        AccountChannels.OnAnotherPlayer.Execute(account);
    }
}
