namespace Tarvo.Game.Lobby;

/// <summary>A kind of table: its game, its stake and how it ends.</summary>
public abstract class BaseRoomPropertiesViewModel(SFSObject o)
{
    /// <summary>Names the kind when a table is asked for.</summary>
    public readonly string GameGroupId = o.Text("gameGroupId", "");
    public readonly int BetAmount = o.Int("betAmount", 0);
    public readonly GAME_TYPES GameType = (GAME_TYPES)o.Int("gameType", (int)GAME_TYPES.SOLO);
    public readonly int Jackpot = o.Int("jackpot", 0);
    public readonly GAME_FINISH_TYPE GameFinishType = (GAME_FINISH_TYPE)o.Int("finishType", 0);
    public readonly bool VoiceChat = o.Bool("voiceChat", false);

    /// <summary>Cups that the player's team can win there.</summary>
    public readonly int TeamCup = o.Int("teamCup", 0);
}

public sealed class PublicRoomPropertiesViewModel(SFSObject o) : BaseRoomPropertiesViewModel(o)
{
    public readonly int EntranceCoin = o.Int("enteranceCoin", 0);
    public readonly int MaxScore = o.Int("finishMax", 0);
    public readonly int MinScore = o.Int("finishMin", 0);
    public readonly int RoundCount = o.Int("roundCount", 0);
}

/// <summary>Here the player who opens the table chooses its end, by the place in one of the lists.</summary>
public sealed class PrivateRoomPropertiesViewModel(SFSObject o) : BaseRoomPropertiesViewModel(o)
{
    public readonly FinishScore[] FinishScores =
        o.Objects("finishPoints", score => new FinishScore(score.Int("min", 0), score.Int("max", 0)));
    public readonly int[] RoundCounts = o.Ints("roundCounts", []);

    public readonly record struct FinishScore(int MinScore, int MaxScore);
}
