using System.Globalization;

namespace Tarvo.Game.MiniGames.Plinko;

public sealed class PlinkoConfigRequest() : AbstractSFSZoneRequest(ServerZoneCmds.PLINKO_CONFIG_REQUEST);

public sealed class PlinkoConfigViewModel(SFSObject o) : BaseMiniGameWithRewardedConfigViewModel(o)
{
    /// <summary>The boards, by <see cref="BetableMiniGameType"/>. The online room has the first one.</summary>
    public readonly PlinkoModel[] Models = [new(o.Object("p", new())), new(o.Object("rp", new()))];

    public readonly bool ShowWonHistory = o.Bool("swh", false);

    /// <summary>From this multiplier on a win is announced.</summary>
    public readonly float MultiplierAnnounce = o.Float("mt", 1);

    string pathTable = o.Text("pt", "");

    /// <summary>Read when it is first asked for. The text, a third of a megabyte, isn't kept after that.</summary>
    public RowDataWrapper RowDataWrapper
    {
        get
        {
            if (field == null) (field, pathTable) = (RowDataWrapper.Read(pathTable), "");
            return field;
        }
    }
}

public sealed class PlinkoModel(SFSObject o)
{
    /// <summary>One for each slot at the bottom.</summary>
    public readonly ChanceItem[] ChanceItems = o.ObjectsIfAny("s", slot => new ChanceItem(slot));

    public readonly int ChipCountToSpawnByResponse = o.Int("cc", 1);
}

public sealed class PlinkoPlayRequest(int betIndex, int configIndex, BetableMiniGameType type)
    : BaseBetableMiniGamePlayRequest(ServerZoneCmds.RUN_PLINKO, betIndex, configIndex, type)
{
    public override float SendInterval => 0.1428f;
}

/// <summary>A chip that everybody in the room sees falling.</summary>
public sealed class PlinkoOnlinePlayRequest(int betIndex, int configIndex) : AbstractSFSGameRequest(ServerZoneCmds.RUN_PLINKO_ONLINE)
{
    public int BetIndex => betIndex;
    public int ConfigIndex => configIndex;
    public override SFSObject Params => new SFSObject().PutInt("betIndex", betIndex).PutInt("configIndex", configIndex);
    public override float SendInterval => 0.1428f;
}

public sealed class PlinkoResponseViewModel(SFSObject o) : BaseMiniGameWithRewardedResponseViewModel(o)
{
    static int OwnId => GameManager.Account?.DbId ?? -1;

    /// <summary>Where the chip of an online room lands; else -1.</summary>
    public readonly int SlotIndex = o.Int("si", -1);

    /// <summary>Who dropped the chips.</summary>
    public readonly int UserId = o.Int("uid", OwnId);

    public readonly long BetAmount = o.Long("b", 0);

    /// <summary>How many chips land in each slot.</summary>
    public readonly Dictionary<int, int> PathMap =
        o.Int("si", -1) is >= 0 and var slot ? new() { [slot] = 1 } : ChipsBySlot(o.Object("c", new()));

    /// <summary>The tab names the falling chips here.</summary>
    public List<string> ChipIds { get; } = [];

    public int ChipCount => PathMap.Values.Sum();
    public bool IsOnlineResponse => SlotIndex >= 0;
    public override bool IsItMe => UserId == OwnId;

    static Dictionary<int, int> ChipsBySlot(SFSObject chips) =>
        chips.Keys.ToDictionary(slot => int.Parse(slot, CultureInfo.InvariantCulture), slot => chips.Count(slot));
}
