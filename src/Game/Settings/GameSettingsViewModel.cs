using Tarvo.Game.Chat;
using Tarvo.Game.Knockout;
using Tarvo.Game.Leaderboards;
using Tarvo.Game.Lobby;
using Tarvo.Game.MiniGames;
using Tarvo.Game.MiniGames.Aviator;
using Tarvo.Game.MiniGames.Dice;
using Tarvo.Game.MiniGames.FootballBets;
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.MiniGames.Plinko;
using Tarvo.Game.MiniGames.ScratchAndWin;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Game.Social;
using Tarvo.Game.Store;
using Tarvo.Game.Tables;
using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Settings;

/// <summary>
/// How the server wants the lobby to be, and its clock. Each sign-in and each new day bring it anew. A key that can't be read
/// costs only what it says: that part is then as if the server had not spoken of it.
/// </summary>
public sealed class GameSettingsViewModel(SFSObject o) : ServerResponse, IDisposable
{
    static readonly PRODUCT_TYPES[] featureOrder =
    [
        PRODUCT_TYPES.FREE_ZONE, PRODUCT_TYPES.REMOVE_ADS, PRODUCT_TYPES.PRIVATE_TABLE, PRODUCT_TYPES.EMOJI_GIF,
        PRODUCT_TYPES.EMOJI_STANDARD, PRODUCT_TYPES.EMOJI_STICKERS, PRODUCT_TYPES.ADD_BUDDY, PRODUCT_TYPES.WHO_VIEW,
        PRODUCT_TYPES.PRIORITY_SUPPORT, PRODUCT_TYPES.SPECIAL_BADGES,
    ];

    readonly Listening listening = new();
    readonly ServerClock clock = new(o.Long("serverTime", DateUtils.CurrentUTCTimeToMillisecond));
    readonly string[] botImages = o.Texts("botImages", []);
    readonly string[] tutorialImages = o.Texts("tutorialImages", []);
    readonly List<ProductExchangeViewModel> premiumFeatures =
        o.ReadableObjects("premium_features", feature => new ProductExchangeViewModel(feature));
    readonly List<BadgeData> badges = o.ReadableObjects("b", badge => new BadgeData(badge));

    public readonly PromotionSettingsViewModel PromotionSettings = o.Part("promotion", it => new PromotionSettingsViewModel(it));
    public readonly MarketSettingsViewModel MarketSettings = o.Part("market", it => new MarketSettingsViewModel(it));
    public readonly int MaxBuddyLimit = o.Int("maxBuddyLimit", 150);
    public readonly ChallengeSettingsViewModel ChallengeSettings = o.Part("challenge", it => new ChallengeSettingsViewModel(it));
    public readonly GameTableSettingsViewModel GameTableSettings = o.Part("gameTableSettings", it => new GameTableSettingsViewModel(it));
    public readonly InvitationSettingsViewModel InvitationSettings =
        o.Part("invitationSettings", it => new InvitationSettingsViewModel(it));
    public readonly bool IsHorseRaceActive = o.Bool("isHorseRaceActive", false);
    public readonly bool IsSlotMachineActive = o.Bool("isSlotMachineActive", false);
    public readonly bool IsFootballBetsActive = o.Bool("isFootballBetsActive", false);
    public readonly bool IsScratchAndWinActive = o.Bool("isScratchAndWinActive", false);
    public readonly bool IsPlinkoActive = o.Bool("isPlinkoActive", true);
    public readonly bool IsAviatorActive = o.Bool("isAviatorActive", true);
    public readonly bool IsDiceActive = o.Bool("isDiceActive", true);
    public readonly bool IsFortuneWheelActive = o.Bool("isFortuneWheelActive", false);
    public readonly bool IsPistiActive = o.Bool("isPistiActive", true);
    public readonly bool IsOkeyActive = o.Bool("isOkeyActive", false);
    public readonly bool IsVuri101Active = o.Bool("isVuri101Active", false);
    public readonly bool IsVoiceChatActive = o.Bool("isVoiceChatActive", true);
    public readonly int VoiceOutputVolume = o.Int("voiceOutputVolume", 0);
    public readonly int VoiceInputVolume = o.Int("voiceInputVolume", 0);
    public readonly bool IsGlobalChatActive = o.Bool("isGlobalChatActive", false);
    public readonly bool IsHiddenChestActive = o.Bool("ihca", false);

    /// <summary>Days until an account is deleted for which the player asked it.</summary>
    public readonly int DeleteUserDay = o.Int("du", 30);

    /// <summary>In the order in which they open to the player.</summary>
    public readonly TutorialViewModel[] Tutorials =
    [
        .. o.ReadableObjects("tutorialRewards", lesson => new TutorialViewModel(lesson))
            .OrderBy(lesson => lesson.Level)
            .ThenByDescending(lesson => lesson.Priority),
    ];

    public readonly BaseOfWheelConfigViewModel SpecialWheel = o.Part("specialWheel", it => new BaseOfWheelConfigViewModel(it));
    public readonly FortuneWheelConfigViewModel FortuneWheel = o.Part("fortuneWheel", it => new FortuneWheelConfigViewModel(it));
    public readonly List<PublicRoomPropertiesViewModel> PublicRooms =
        o.ReadableObjects("publicRooms", room => new PublicRoomPropertiesViewModel(room));
    public readonly List<PrivateRoomPropertiesViewModel> PrivateRooms =
        o.ReadableObjects("privateRooms", room => new PrivateRoomPropertiesViewModel(room));
    public readonly KnockoutConfigViewModel KnockoutConfig = o.Part("knockout", it => new KnockoutConfigViewModel(it));
    public readonly AdConfigViewModel AdConfigs = o.Part("adConfigs", it => new AdConfigViewModel(it));
    public readonly GiftViewModel[] Gifts = ReadGifts(o);

    /// <summary>Those of the server that can be used, and the two that came with the game.</summary>
    public readonly CardPackViewModel[] AllCardPacks =
    [
        .. o.ReadableObjects("packs", pack => new CardPackViewModel(pack)).Where(pack => pack.IsValid),
        CardPackViewModel.GetLocalCardPack(CardPackController.PACK_TYPE.CARD),
        CardPackViewModel.GetLocalCardPack(CardPackController.PACK_TYPE.TILE),
    ];

    public readonly EmojiViewModel[] Emojis =
        [.. o.ReadableObjects("emojis", emoji => new EmojiViewModel(emoji)).OrderBy(emoji => emoji.Order)];
    public readonly AvatarListModel AvatarModel = o.Part("a", it => new AvatarListModel(it));
    public readonly ClientThemeViewModel ClientTheme = o.Part("clientTheme", it => new ClientThemeViewModel(it));
    public readonly ChatBotConfig ChatBotConfig = o.Part("cb", it => new ChatBotConfig(it));
    public readonly ClientAppConfigsViewModel AppConfigs = o.Part("appConfigs", it => new ClientAppConfigsViewModel(it));
    public readonly InviteCodeConfigViewModel InviteCode = o.Part("inviteCode", it => new InviteCodeConfigViewModel(it));

    /// <summary>None while there is no such event.</summary>
    public readonly SpecialLeaderboardViewModel? SpecialLeaderboard =
        o.Has("specialLeaderBoard") ? o.Part("specialLeaderBoard", it => new SpecialLeaderboardViewModel(it)) : null;

    public readonly BaseGlobalChatSettingsViewModel GlobalChatSettingsViewModel =
        o.Part("gc", it => new BaseGlobalChatSettingsViewModel(it));
    public readonly SendChipSettingsViewModel SendChipSettings = o.Part("sc", it => new SendChipSettingsViewModel(it));
    public readonly int DefaultCardPackId = o.Int("dcpi", 0);
    public readonly bool IsShowOnlineCount = o.Bool("oc", true);
    public readonly string LobbyToken = o.Text("lt", "");

    /// <summary>None before somebody has asked for it.</summary>
    public SetOnlinePeopleViewModel? OnlinePeople { get; private set; }

    // What a game is played by comes when the player first opens it.
    public AviatorConfigViewModel? AviatorConfig { get; private set; }
    public DiceConfigViewModel? DiceConfig { get; private set; }
    public SlotMachineConfigViewModel? SlotConfig { get; private set; }
    public ScratchAndWinConfigViewModel? ScratchConfig { get; private set; }
    public PlinkoConfigViewModel? PlinkoConfig { get; private set; }
    public FootballBetsConfigViewModel? FootballBetsConfig { get; private set; }

    /// <summary>Milliseconds since 1970-01-01 UTC, now.</summary>
    public long ServerTime => clock.Now;

    /// <summary>Until when and from which level on features are open. What isn't named always is.</summary>
    public Dictionary<FeatureName, FeatureParameters> FeatureQualifications => field ??=
        SpecialLeaderboard is { } board ? new() { [FeatureName.SpecialLeaderboard] = new(ServerTime + board.TTL.RemainingTime, 0) } : [];

    public bool SpecialWheelAvailable => MarketSettings.GetProduct(PRODUCT_PLACES.IAP_FORTUNE_WHEEL) != null;
    public bool HasNewGifts => Gifts.Any(gift => gift.IsNew);

    /// <summary>What the player has longest comes first, the rest in a fixed order.</summary>
    public List<ProductExchangeViewModel> PremiumFeatures => [.. premiumFeatures
        .OrderByDescending(feature => GameManager.Account?.GetProductRemainingTime(feature.ProductType) ?? 0)
        .ThenBy(feature => Array.IndexOf(featureOrder, feature.ProductType))];

    /// <summary>Takes the settings into use. They follow what changes until they are disposed.</summary>
    public static GameSettingsViewModel Receive(SFSObject o)
    {
        // First, for it says where the pictures are that the settings name.
        BuildOverrides.Apply(o);
        var settings = new GameSettingsViewModel(o);
        settings.Follow();
        if (GameManager.OnlineGameSettings is { listening.IsActive: true } earlier) settings.KeepMiniGamesOf(earlier);
        return settings;
    }

    public void Dispose() => listening.Dispose();

    /// <summary>Without a badge, or for one that the server doesn't know, there are no pictures.</summary>
    public BadgeData GetBadgeInfo(int badgeId) => badgeId < 0 ? default : badges.Find(badge => badge.ID == badgeId);
    public string? GetProfileBadge(int badgeId) => GetBadgeInfo(badgeId).ProfileBadgeUrl;

    /// <param name="playerId">The seat, from 1 on.</param>
    public string GetBotImage(int playerId) => ImageOrFirst(botImages, playerId - 1);
    public string GetTutorialImage(int id) => ImageOrFirst(tutorialImages, id);

    /// <summary>How to buy a feature; what isn't offered is not valid.</summary>
    public ProductExchangeViewModel GetExchangeFeature(PRODUCT_TYPES productType) =>
        premiumFeatures.Find(feature => feature.ProductType == productType) ?? ProductExchangeViewModel.GetEmptyProductExchange();

    public ProductExchangeViewModel GetExchangeFeature(PRODUCT_TYPES productType, EXCHANGE_PLACES place) =>
        premiumFeatures.Find(feature => feature.ProductType == productType && feature.Places.Contains(place))
        ?? ProductExchangeViewModel.GetEmptyProductExchange();

    public GiftViewModel? GetGiftByGiftId(int giftId) => Array.Find(Gifts, gift => gift.Id == giftId);

    /// <summary>Remembers which gifts are not new any more.</summary>
    public void UpdateGiftSeen() =>
        PlayerPrefsUtils.SetValue<List<int>>(PlayerPrefKeys.NewGiftsSeen, [.. Gifts.Where(gift => !gift.IsNew).Select(gift => gift.Id)]);

    /// <summary>The packs for the cards or tiles of a game.</summary>
    public IEnumerable<CardPackViewModel> CardPacks(MAIN_GAME_TYPES game) =>
        AllCardPacks.Where(pack => pack.PackType == CardPackController.GetPackTypeByGame(game));

    /// <summary>None before the player has opened the game.</summary>
    public BaseMiniGameWithRewardedConfigViewModel? GetRewardedMiniGameConfig(MiniGameTypes type) => type switch
    {
        MiniGameTypes.SLOT_MACHINE => SlotConfig,
        MiniGameTypes.PLINKO => PlinkoConfig,
        MiniGameTypes.AVIATOR => AviatorConfig,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "This game has no plays for a rewarded video"),
    };

    // When settings come in mid-session, the mini-game that is open must go on.
    void KeepMiniGamesOf(GameSettingsViewModel earlier) =>
        (AviatorConfig, SlotConfig, PlinkoConfig) = (earlier.AviatorConfig, earlier.SlotConfig, earlier.PlinkoConfig);

    void Follow()
    {
        listening.First(LobbyChannels.OnSetOnlinePeople, people => OnlinePeople = people);
        listening.First(FortuneWheelChannels.OnRunFortuneWheel, run => FortuneWheel.LoadItems(run.Items));
        listening.First(AviatorChannels.OnAviatorConfig, config => AviatorConfig = config);
        listening.First(DiceChannels.OnDiceConfig, config => DiceConfig = config);
        listening.First(SlotMachineChannels.OnSlotMachineConfig, config => SlotConfig = config);
        listening.First(ScratchAndWinChannels.OnScratchAndWinConfig, config => ScratchConfig = config);
        listening.First(PlinkoChannels.OnPlinkoConfig, config => PlinkoConfig = config);
        listening.First(FootballBetsChannels.OnFootballBetsConfig, config => FootballBetsConfig = config);
        listening.First(AviatorChannels.OnAviatorResponse, play => AviatorConfig?.Follow(play));
        listening.First(SlotMachineChannels.OnRunSlotMachine, play => SlotConfig?.Follow(play));
        listening.First(PlinkoChannels.OnPlinkoResponse, play => PlinkoConfig?.Follow(play));
    }

    static GiftViewModel[] ReadGifts(SFSObject o)
    {
        var seen = PlayerPrefsUtils.GetValue<List<int>>(PlayerPrefKeys.NewGiftsSeen, []);
        return [.. o.ReadableObjects("gifts", gift => new GiftViewModel(gift, seen)).OrderBy(gift => gift.Id)];
    }

    static string ImageOrFirst(string[] images, int index) => images.ElementAtOrDefault(index) ?? images.FirstOrDefault("");
}
