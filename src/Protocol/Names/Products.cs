namespace Tarvo.Protocol.Names;

/// <summary>What a reward gives and a price takes. TARVO_MONEY is the premium currency.</summary>
public enum PRODUCT_TYPES
{
    CHIP = 1, VIP = 3, GOLD = 4, SILVER = 5, BRONZE = 6, SPECIAL_CARD = 7, IAP_FORTUNE_WHEEL = 8,
    KNOCKOUT_HEALTH = 9, EMOJI = 10, REMOVE_ADS = 11, SPECIAL_BADGES = 12, PRIVATE_TABLE = 13, ADD_BUDDY = 14,
    WHO_VIEW = 15, DISCOVERY_HIGHLIGHT = 16, DISCOVERY = 17, TARVO_MONEY = 18, AVATAR = 19, EMOJI_STANDARD = 20,
    EMOJI_GIF = 21, EMOJI_STICKERS = 22, PRIORITY_SUPPORT = 23, FREE_ZONE = 24, MEGAPHONE = 25, CREATE_TEAM = 26,
}

public static class ProductTypes
{
    /// <summary>Whether players have so many pieces of it. Most other products, chips and gems apart, they have for some time.</summary>
    public static bool IsCounted(this PRODUCT_TYPES product) =>
        product is PRODUCT_TYPES.IAP_FORTUNE_WHEEL or PRODUCT_TYPES.KNOCKOUT_HEALTH or PRODUCT_TYPES.MEGAPHONE;
}

/// <summary>Where a product is offered.</summary>
public enum PRODUCT_PLACES
{
    IAP_CHIPS, IAP_TARVO_MONEY, IAP_FORTUNE_WHEEL, MAIN_LOBBY, STORE_EXCLUSIVE, IN_HOUSE_AD,
    ENDLESS_OPPORTUNITY_CHAIN,
}

/// <summary>The badge of a product.</summary>
public enum STORE_ITEM_PRODUCT_TAGS { STANDART, BEST_PRICE, MOST_POPULAR, FIRST_PURCHASE }

/// <summary>The badge of a promotion in the lobby.</summary>
public enum PromotionMainMenuTag { NONE, NEW_OFFER, DISCOUNT, FREE_CHIPS, HOT_DEAL, GET_X_CHIPS }

/// <summary>Where an exchange of premium currency is offered.</summary>
public enum EXCHANGE_PLACES { STORE, MINI_PROFILE, IN_HOUSE_AD, GLOBAL_CHAT }

/// <summary>Features that players have for some time, each with the user variable that tells its end.</summary>
public static class PremiumFeatures
{
    public static readonly IReadOnlyDictionary<PRODUCT_TYPES, string> Variables = new Dictionary<PRODUCT_TYPES, string>
    {
        [PRODUCT_TYPES.ADD_BUDDY] = UserVariableNames.ADD_BUDDY_FINISH_TIME,
        [PRODUCT_TYPES.PRIVATE_TABLE] = UserVariableNames.PRIVATE_TABLE_FINISH_TIME,
        [PRODUCT_TYPES.REMOVE_ADS] = UserVariableNames.REMOVE_ADS_FINISH_TIME,
        [PRODUCT_TYPES.WHO_VIEW] = UserVariableNames.WHO_VIEW_FINISH_TIME,
        [PRODUCT_TYPES.EMOJI_GIF] = UserVariableNames.EMOJI_GIF,
        [PRODUCT_TYPES.EMOJI_STANDARD] = UserVariableNames.EMOJI_STANDARD,
        [PRODUCT_TYPES.EMOJI_STICKERS] = UserVariableNames.EMOJI_STICKERS,
        [PRODUCT_TYPES.PRIORITY_SUPPORT] = UserVariableNames.PRIORTY_SUPPORT,
    };
}
