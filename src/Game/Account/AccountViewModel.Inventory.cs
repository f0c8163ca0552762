using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Account;

// What the player has and may use.
partial class AccountViewModel
{
    readonly Dictionary<PRODUCT_TYPES, CountdownTimer> premiumFeatureTimers = [];

    // Kept with this account: the next sign-in brings a new connection with payments of its own.
    readonly Payments payments = ConnectionManager.LobbyPayments;

    public long Chip => WhatIsLeft(PRODUCT_TYPES.CHIP, Variable(UserVariableNames.COIN, 0L));
    public long TarvoMoney => WhatIsLeft(PRODUCT_TYPES.TARVO_MONEY, Variable(UserVariableNames.TARVO_MONEY, 0L));
    public int Level => Variable(UserVariableNames.LEVEL, 1);
    public ExperienceModel Experience => new(Object(UserVariableNames.EXPERIENCE));
    public long Megaphone => WhatIsLeft(PRODUCT_TYPES.MEGAPHONE, Variable(UserVariableNames.MEGAPHONE, 0L));

    public int GamesCompletedToday => Variable(UserVariableNames.GAMES_COMPLETED_TODAY, 0);
    public int GamesFinishedCount => Variable(UserVariableNames.GAMES_FINISHED, 0);

    /// <summary>With those against the computer, without a server: whoever has played them is no newcomer.</summary>
    public int GamesFinishedAnywhere => GamesFinishedCount + PlayerPrefsUtils.GetValue(PlayerPrefKeys.OfflineTotalPlayedGameCount, 0);

    /// <summary>The player has finished enough games to send chips to others.</summary>
    public bool SendChipMinGame => Variable(UserVariableNames.SEND_CHIP_MIN_GAME, false);

    /// <summary>Whether the player may be asked to rate the game.</summary>
    public bool CanShowRating => Variable(UserVariableNames.CAN_SHOW_RATING, false);

    public IReadOnlyList<TUTORIAL_TYPES> FinishedTutorials { get; private set; } = [];

    public bool CanUseWhoView => CanUseProduct(PRODUCT_TYPES.WHO_VIEW);
    public bool CanRemoveAd => CanUseProduct(PRODUCT_TYPES.REMOVE_ADS);
    public bool CanAddBuddy => CanUseProduct(PRODUCT_TYPES.ADD_BUDDY);
    public bool CanUsePrivateRoom => CanUseProduct(PRODUCT_TYPES.PRIVATE_TABLE);

    /// <summary>Milliseconds for which the player still has a feature.</summary>
    /// <param name="id">Which avatar or card pack; none for what there is only one of.</param>
    public long GetProductRemainingTime(PRODUCT_TYPES feature, int? id = null) => feature switch
    {
        PRODUCT_TYPES.SPECIAL_CARD => GameManager.GetRemainingTime(Object(UserVariableNames.SPECIAL_CARD_PACKS).Long($"{id}", 0)),
        PRODUCT_TYPES.AVATAR => GameManager.GetRemainingTime(Object(UserVariableNames.AVATAR).Long($"{id}", 0)),
        _ => premiumFeatureTimers.GetValueOrDefault(feature).RemainingTime,
    };

    public bool CanUseProduct(PRODUCT_TYPES productType) => GetProductRemainingTime(productType) > 0 || IsFree(productType);

    /// <summary>Whether the server has yet to deal with something that was paid with this currency.</summary>
    public bool IsPaying(PRODUCT_TYPES currency) => payments.Unsettled(currency) < 0;

    /// <inheritdoc cref="Payments.IsSettling"/>
    public bool IsSettling => payments.IsSettling;

    /// <summary>The chips and gems that reward pop-ups have counted so far. A prize that comes late begins where they ended.</summary>
    public (long Chips, long Money) CountedRewards { get; private set; }

    /// <summary>Whether the player can pay a price, or has a feature for at least so long.</summary>
    public bool HasProduct(ProductItem product) => product.ProductType switch
    {
        PRODUCT_TYPES.CHIP => Chip >= product.Value,
        PRODUCT_TYPES.TARVO_MONEY => TarvoMoney >= product.Value,
        var feature => IsFree(feature) || GetProductRemainingTime(feature) >= product.Value,
    };

    public void CountRewards(IReadOnlyList<ProductItem> rewards)
    {
        CountedRewards = (CountedRewards.Chips + Sum(PRODUCT_TYPES.CHIP), CountedRewards.Money + Sum(PRODUCT_TYPES.TARVO_MONEY));

        long Sum(PRODUCT_TYPES currency) => rewards.Where(reward => reward.ProductType == currency).Sum(reward => reward.Value);
    }

    /// <summary>Tells the server once of each tutorial that the player has finished or left.</summary>
    /// <param name="state">How it ended, for the analytics.</param>
    public void FinishTutorial(TUTORIAL_TYPES tutorialType, string state, bool isFinished)
    {
        if (FinishedTutorials.Contains(tutorialType)) return;
        FinishedTutorials = [.. FinishedTutorials, tutorialType];
        new TutorialFinishRequest(tutorialType, isFinished).Send();
        AnalyticFactory.TutorialExit(tutorialType, state, isFinished);
    }

    long WhatIsLeft(PRODUCT_TYPES currency, long balance) => Math.Max(0, balance + payments.Unsettled(currency));

    void ParseFinishedTutorials()
    {
        var states = Variable(UserVariableNames.TUTORIAL_FINISHED, "");
        FinishedTutorials =
            [.. Enumerable.Range(1, states.Length).Where(type => states[type - 1] != (char)TUTORIAL_STATES.NOT_COMPLETED)
                .Cast<TUTORIAL_TYPES>()];
    }

    static bool IsFree(PRODUCT_TYPES productType) => GameManager.OnlineGameSettings?.GetExchangeFeature(productType).IsFree == true;
}
