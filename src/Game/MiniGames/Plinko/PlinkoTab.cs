using Tarvo.Game.MiniGames.Plinko.Board;
using static Tarvo.Game.MiniGames.Plinko.Board.DeterministicPlinkoChip;

namespace Tarvo.Game.MiniGames.Plinko;

/// <summary>Turns the server's answers into falling chips, and pays each answer when its last chip has landed.</summary>
public abstract class PlinkoTab(BasePlinkoMachine plinko, Plate cabinet)
    : BaseBetableMiniGameTab<PlinkoConfigViewModel, PlinkoResponseViewModel>(plinko)
{
    /// <summary>The answers of all players whose chips still fall, in the order in which they came.</summary>
    readonly List<PlinkoResponseViewModel> falling = [];

    /// <summary>An answer's last chip has landed; with whether its player has none left on the board.</summary>
    public event Action<PlinkoResponseViewModel, bool>? OnResponseProceeded;

    public PlinkoBoard Board { get; } = new(cabinet);

    /// <summary>What is written on the chips of a user.</summary>
    public Func<int, string> GetPlayerName { get; init; } = _ => "";

    /// <summary>The player's own drops that haven't paid yet.</summary>
    public int ConcurrentResponseCount { get; private set; }

    /// <summary>Those that the server hasn't even answered yet.</summary>
    protected int AwaitedDrops { get; private set; }

    public override bool IsRunning => ConcurrentResponseCount > 0 || !IsButtonsActive;

    public IReadOnlyList<float> Multipliers => [.. Config?.Models[(int)Type].ChanceItems.Select(item => item.Multiplier) ?? []];

    protected string TypeName => $"{Type}".ToLowerInvariant();

    public override void Initialize()
    {
        base.Initialize();
        Await(0); // what is still unanswered was lost
        if (Config is not { } config || Multipliers is not { Count: > 1 } multipliers) return;
        var rowCount = multipliers.Count - 1;
        Board.Initialize(config.RowDataWrapper.PathsFor(rowCount), rowCount, multipliers, config.ShowWonHistory);
    }

    protected override Part[] Build()
    {
        Board.ChipSpawner.OnChipCompletedEvent += OnChipCompleted;
        return [Board.Fill()];
    }

    protected override void OnDisable()
    {
        falling.Clear();
        ConcurrentResponseCount = 0;
        Await(0);
    }

    protected override void OnPlayRequest()
    {
        Await(AwaitedDrops + 1);
        base.OnPlayRequest();
    }

    protected override void OnResponse(PlinkoResponseViewModel response)
    {
        if (response.IsItMe)
        {
            Await(Math.Max(0, AwaitedDrops - 1));
            base.OnResponse(response);
        }
        if (response.ResultCode != MinigameResultcode.Successful) return;
        foreach (var chip in Board.Drop(response.PathMap))
        {
            chip.SetChipType(LookOf(response), GetPlayerName(response.UserId));
            response.ChipIds.Add(chip.Id);
        }
        falling.Add(response);
        if (response.IsItMe) ConcurrentResponseCount++;
        if (response.ChipIds.Count == 0) Proceed(response);
    }

    /// <summary>The last chip of an answer has landed, anybody's.</summary>
    protected virtual void Proceed(PlinkoResponseViewModel response)
    {
        falling.Remove(response);
        if (response.IsItMe) Pay(response);
        // Another player's landing must not set off the next automatic drop, nor end the wait for an answer.
        else if (ConcurrentResponseCount + AwaitedDrops == 0) UpdateItems();
        OnResponseProceeded?.Invoke(response, !falling.Exists(other => other.UserId == response.UserId));
    }

    void Await(int drops)
    {
        AwaitedDrops = drops;
        Board.ShowNextChip(drops > 0);
    }

    ChipType LookOf(PlinkoResponseViewModel response) => response switch
    {
        { IsOnlineResponse: true } => response.IsItMe ? ChipType.PlayerOnline : ChipType.Other,
        _ => Type == BetableMiniGameType.Rewarded ? ChipType.Rewarded : ChipType.Player,
    };

    void OnChipCompleted(string chipId)
    {
        if (falling.Find(response => response.ChipIds.Remove(chipId)) is not { } response)
            Engine.Log.Error("Chip not found in any response.");
        else if (response.ChipIds.Count == 0) Proceed(response);
    }

    void Pay(PlinkoResponseViewModel response)
    {
        AnalyticFactory.ChipAffectedByPlinko(response.Reward, TypeName);
        MiniGameMachine.UpdateChipAndExperience(response.Reward, isUpdateExperience: true);
        Board.ShowWin(response.PathMap.Keys, response.Reward);
        if (--ConcurrentResponseCount > 0) return;
        MiniGameMachine.OnGameCompleted();
        OnGameComplete();
    }
}
