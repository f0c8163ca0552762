using Tarvo.Game.Account;
using Tarvo.Game.Settings;
using static Tarvo.Game.Foundation.Storage.PlayerPrefKeys.CardPack;

namespace Tarvo.Game.Tables;

/// <summary>Dresses the cards and tiles at the table, remembers the player's choice, and takes a pack back when its time is over.</summary>
public sealed class CardPackController
{
    public enum PACK_TYPE { CARD, TILE }

    /// <summary>A change of pack has ended: false when the pack has no pictures and the deck stayed as it was.</summary>
    public static readonly Channel<bool> OnCardDeckProgressComplete = new("internal-carddeckprogresscomplete");

    static readonly EngineLocal<CardPackController> instance = new(() => new());

    readonly Timer cardPackTimer;
    CardDeck? currentDeck;

    CardPackController()
    {
        // Setting the same pack again keeps it if the player has bought more time for it meanwhile.
        cardPackTimer = new(null, _ => SetCardPack(CurrentDeck.Pack));
        ServerChannels.OnConnectionLost.AddListener(_ => cardPackTimer.Stop());
        ServerChannels.OnUserVariablesUpdate.AddListener(OnUserVariablesUpdate);
        AccountChannels.OnAnotherPlayer.AddListener(_ => BuyingCardPack = null);
    }

    public static CardPackController Instance => instance.Value;

    public static PACK_TYPE CurrentPackType => GetPackTypeByGame(CurrentFamily);

    /// <summary>The packs that fit the table, the built-in one among them.</summary>
    public static IEnumerable<CardPackViewModel> CardPacks =>
        Settings?.CardPacks(CurrentFamily) ?? [CardPackViewModel.GetLocalCardPack(CurrentPackType)];

    public CardDeck CurrentDeck
    {
        get
        {
            if (currentDeck?.Pack.PackType != CurrentPackType) currentDeck = DefaultDeck;
            return currentDeck;
        }
    }

    /// <summary>The pack that the player has asked to buy. It is put to use when the account has it.</summary>
    public CardPackViewModel? BuyingCardPack { get; set; }

    /// <summary>The stored choice for this kind of table. Reading it lets a new default of the server replace it.</summary>
    public int LastPackId
    {
        get
        {
            if (Settings is not { DefaultCardPackId: var offered }) return 0;
            var chosen = PlayerPrefsUtils.GetValue(ChoiceKey, 0);
            var previous = PlayerPrefsUtils.GetValue(ForcedDefaultCardPack, 0);
            if (offered == previous) return chosen;

            PlayerPrefsUtils.SetValue(ForcedDefaultCardPack, offered);
            if (chosen == previous || previous == 0 || (previous > 0 && offered > 0)) LastPackId = chosen = offered;
            return chosen;
        }
        private set => PlayerPrefsUtils.SetValue(ChoiceKey, value);
    }

    /// <summary>None in an offline game: the last server's settings can still be read there, but its packs can't be used.</summary>
    static GameSettingsViewModel? Settings =>
        GameManager.GameStatus == GAME_STATUSES.OFFLINE ? null : GameManager.OnlineGameSettings;

    static MAIN_GAME_TYPES CurrentFamily => GameManager.GamePlayControl?.MainGameType ?? MAIN_GAME_TYPES.BATAK;
    static string ChoiceKey => CurrentPackType == PACK_TYPE.TILE ? LastSelectedTilePack : LastSelectedPack;

    /// <summary>What the player gets back when a bought pack ends.</summary>
    static string FreeChoiceKey => CurrentPackType == PACK_TYPE.TILE ? LastFreeTilePack : LastFreePack;

    static CardDeck DefaultDeck =>
        new(CardPackViewModel.GetLocalCardPack(CurrentPackType), CurrentPackType == PACK_TYPE.TILE ? Tiles.BuiltIn : Cards.BuiltIn);

    public static PACK_TYPE GetPackTypeByGame(MAIN_GAME_TYPES game) => game == MAIN_GAME_TYPES.OKEY ? PACK_TYPE.TILE : PACK_TYPE.CARD;

    /// <summary>Milliseconds for which the player still owns a pack.</summary>
    public static long RemainingTime(CardPackViewModel pack) =>
        GameManager.Account?.GetProductRemainingTime(PRODUCT_TYPES.SPECIAL_CARD, pack.DbId) ?? 0;

    /// <summary>The face of a card or tile; -1 gives the back.</summary>
    public VectorSprite GetCardSprite(int id) => CurrentDeck.Art.Of(id);

    /// <summary>Without a pack, or with one that can't be used here, the built-in deck is taken.</summary>
    public void SetCardPack(CardPackViewModel? pack)
    {
        if (pack is { UserMustPurchase: true })
        {
            var free = PlayerPrefsUtils.GetValue(FreeChoiceKey, 0);
            pack = CardPacks.FirstOrDefault(it => it.IsFree && it.DbId == free);
        }
        if (pack is not { IsLocalPack: false, UserMustPurchase: false } || pack.PackType != CurrentPackType) Use(DefaultDeck);
        else if (PackArt.Find(pack.AssetBundleName) is { } art) Use(new(pack, art));
        else OnCardDeckProgressComplete.Execute(false);
    }

    /// <summary>Takes up the player's choice for the game that was just loaded.</summary>
    public void OnGameTypeChanged()
    {
        if (Settings == null)
        {
            // Without a server the built-in deck is all there is, and the choice is kept for the next time online.
            currentDeck = DefaultDeck;
            return;
        }
        if (TryUsePurchase()) return;
        var chosen = LastPackId;
        if (chosen != 0 || CurrentDeck.Pack.DbId != 0) SetCardPack(CardPacks.FirstOrDefault(pack => pack.DbId == chosen));
    }

    void Use(CardDeck deck)
    {
        currentDeck = deck;
        LastPackId = deck.Pack.DbId;
        if (deck.Pack.IsFree) PlayerPrefsUtils.SetValue(FreeChoiceKey, deck.Pack.DbId);
        cardPackTimer.Stop();
        if (RemainingTime(deck.Pack) is > 0 and var left) cardPackTimer.Start(left);
        OnCardDeckProgressComplete.Execute(true);
    }

    void OnUserVariablesUpdate(UserVariableUpdateViewModel e)
    {
        if (e.User.IsItMe && e.ChangedVars.Contains(UserVariableNames.SPECIAL_CARD_PACKS)) TryUsePurchase();
    }

    /// <summary>Puts the bought pack to use once the account has it. After a lost connection that is at the next table that it fits.</summary>
    bool TryUsePurchase()
    {
        if (BuyingCardPack is not { UserMustPurchase: false } bought || bought.PackType != CurrentPackType) return false;
        BuyingCardPack = null;
        SetCardPack(bought);
        return true;
    }

    public sealed record CardDeck(CardPackViewModel Pack, PackArt Art);
}
