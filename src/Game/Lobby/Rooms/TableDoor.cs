using Tarvo.Game.Store;
using Tarvo.Game.Store.Exchange;

namespace Tarvo.Game.Lobby.Rooms;

/// <summary>Asks the server for a chosen table, or shows the player what is missing for it.</summary>
sealed class TableDoor(STORE_PATHS storePath) : BaseTarvoMonoBehaviour
{
    readonly InsufficientPopover insufficient = new(storePath);
    readonly ExchangePopover exchange = new();

    /// <summary>The player buys private tables here. A purchase made elsewhere must not open a table, and stake chips, unasked.</summary>
    bool isBuying;

    /// <summary>The private tables that the player was offered here are bought.</summary>
    public event Action? FeatureBought;

    /// <summary>Whether the request has gone out.</summary>
    public bool Join(PublicRoomPropertiesViewModel room)
    {
        if (!DemandChips(room.EntranceCoin)) return false;
        new QuickPlayRequest(room.GameGroupId, JoinPath.quick_play_from_room).Send();
        return true;
    }

    /// <inheritdoc cref="Join"/>
    public bool Create(PrivateRoomPropertiesViewModel room, int finishIndex)
    {
        if (!Account.CanUsePrivateRoom)
        {
            exchange.SetPopover(new(PRODUCT_TYPES.PRIVATE_TABLE, STORE_PATHS.ROOM_SELECTION_LOGE_FEATURE));
            exchange.Show();
            return false;
        }
        if (!DemandChips(room.BetAmount)) return false;
        new CreatePrivateGameRequest(room.GameGroupId, finishIndex).Send();
        return true;
    }

    protected override Part[] Build() => [insufficient.Fill(), exchange.Fill()];

    protected override void OnEnable()
    {
        isBuying = false;
        Listen(StoreChannels.OnProductExchangeSend, () => isBuying = exchange.IsOnScreen);
        Listen(StoreChannels.OnProductExchange, answer => isBuying &= answer.IsSuccess);
        this.ListenToVariables(OnTimeBought, UserVariableNames.PRIVATE_TABLE_FINISH_TIME);
    }

    bool DemandChips(long chips)
    {
        if (Account.Chip >= chips) return true;
        insufficient.MinBetAmount = chips;
        insufficient.Show();
        return false;
    }

    void OnTimeBought()
    {
        if (!isBuying) return;
        isBuying = false;
        FeatureBought?.Invoke();
    }
}
