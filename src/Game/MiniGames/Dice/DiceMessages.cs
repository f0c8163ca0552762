namespace Tarvo.Game.MiniGames.Dice;

public sealed class DiceConfigRequest() : AbstractSFSZoneRequest(ServerZoneCmds.DICE_CONFIG_REQUEST);

public sealed class DiceConfigViewModel(SFSObject o) : BaseOfMiniGameBetableConfigViewModel(o)
{
    public readonly DiceModel LuckyDice = new(o.Object("ld", new()));
    public readonly DiceModel DiceRoulette = new(o.Object("dr", new()));
    public readonly long WinnerShowTimeMS = o.Long("wst", 1000);
    public readonly long TotalRollTimeMS = o.Long("trt", 1500);
    public readonly long GapBetweenDicesMS = o.Long("gbd", 700);

    public DiceModel? GetDiceModel(DiceGameType gameType) => gameType switch
    {
        DiceGameType.LUCKY => LuckyDice,
        DiceGameType.ROULETTE => DiceRoulette,
        _ => null,
    };
}

/// <summary>The board on which the chips are laid.</summary>
public sealed class DiceModel(SFSObject o)
{
    public readonly DiceBetOption[] BetOptions =
        [.. o.Objects("b", option => option).Select((option, index) => new DiceBetOption(option, index))];
}

/// <param name="index">Its place on the board, by which bets and answers name it.</param>
public sealed class DiceBetOption(SFSObject o, int index)
{
    public readonly int Index = index;
    public readonly BetType Type = (BetType)o.Int("t");

    /// <summary>The number that it is about, or which of its type's choices it is.</summary>
    public readonly int Detail = o.Int("d");
    public readonly float Multiplier = o.Float("m");
}

/// <summary>Chips of one stake on one option.</summary>
public sealed class DiceBetData(int betIndex, int betOptionIndex, int count)
{
    int count = count;

    public int BetIndex => betIndex;

    public void IncreaseCount() => count++;

    public SFSObject ToSFSObject() => new SFSObject().PutInt("bi", betIndex).PutInt("bo", betOptionIndex).PutInt("c", count);
}

public sealed class DicePlayRequest(int betIndex, int configIndex, DiceGameType gameType, IReadOnlyList<DiceBetData> bets)
    : BaseBetableMiniGamePlayRequest(ServerZoneCmds.RUN_DICE, betIndex, configIndex, BetableMiniGameType.Special)
{
    public override SFSObject Params => base.Params
        .PutInt("dt", (int)gameType).PutArray("b", bets.Select(bet => bet.ToSFSObject()).ToSFSArray());
}

public sealed class DiceResponseViewModel(SFSObject o) : BaseMiniGameWithRewardedResponseViewModel(o)
{
    public readonly int[] DiceResults = o.Ints("dr", []);

    /// <summary>The places of the options that won.</summary>
    public readonly int[] WinnerBetOptions = o.Ints("wbo", []);
}
