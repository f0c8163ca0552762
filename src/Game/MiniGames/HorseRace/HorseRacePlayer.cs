using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.Rooms;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.HorseRace;

/// <summary>A seat at the races. Its balance changes only when a race starts and when its result is shown.</summary>
public sealed class HorseRacePlayer : RoomSeat
{
    const float ChipMovementSeconds = 0.55f, MarkSize = 34;

    readonly List<int> playedHorseIds = [];
    readonly WinnerHorseSetter[] playedHorseColors = [new(MarkSize), new(MarkSize), new(MarkSize), new(MarkSize)];
    readonly DynamicBaseChipMoveAnimation chipAnimation = new();
    Image plate = null!, vacancy = null!, allBetMark = null!;
    Label nameText = null!, chipText = null!, chipUpdateText = null!;

    /// <summary>What the player wins in the running race.</summary>
    public long Reward { get; set; }

    public long ShownChip { get; private set; }

    /// <summary>In the order of the first bet on each.</summary>
    public IReadOnlyList<int> PlayedHorseIds => playedHorseIds;

    public void ResetBets()
    {
        playedHorseIds.Clear();
        ShowBets();
    }

    public void MarkBet(int horse)
    {
        if (!playedHorseIds.Contains(horse)) playedHorseIds.Add(horse);
        ShowBets();
    }

    public void ThrowChip(Vector2 target) => chipAnimation.Move(chipText.Rect.WorldPosition, target, ChipMovementSeconds);

    public void ShowReward(int horse, Vector2 start)
    {
        var hasWon = playedHorseIds.Contains(horse) && Reward > 0;
        if (hasWon) chipAnimation.Move(start, chipText.Rect.WorldPosition, ChipMovementSeconds);
        UpdateChipUI(playAnim: hasWon);
    }

    public void UpdateChipUI(bool playAnim)
    {
        var chip = UserParser?.Chip ?? 0;
        if (playAnim && chip != ShownChip) FlashDifference(chip);
        ShownChip = chip;
        chipText.Words = IsRealPlayer ? ProductStringUtils.Short(chip, includeDollar: true) : "";
    }

    protected override Part[] Build() =>
    [
        vacancy = Panel(Plates.Well).Fill(0, 14, 0, 14),
        Face().AtHead(0, 46, 92, 92),
        plate = Panel(Plates.DeepGlass, Column(
            nameText = Label("", 20, align: TextAlign.Center).Cuttable().Named("Name"),
            chipText = Title("", 22, Palette.Gold, TextAlign.Center)).Centered().Fill(8, 0, 8)).Fill(0, 90),
        .. playedHorseColors.Select((mark, i) => (Part)Placed(mark, i)),
        allBetMark = Placed(Panel(Things.Horseshoe).Named("ManyHorses"), 0),
        chipUpdateText = Title("", 24, align: TextAlign.Center).AtHead(0, 106).Hidden(),
        ChallengeButton().AtCenter(0, 0, 144, 64),
        chipAnimation.Fill(),
    ];

    protected override void ShowPlayer()
    {
        (Reward, nameText.Text) = (0, PlayerName);
        plate.Object.SetActive(IsRealPlayer);
        vacancy.Object.SetActive(!IsRealPlayer);
        chipUpdateText.Object.SetActive(false);
        ResetBets();
        UpdateChipUI(playAnim: false);
    }

    /// <summary>Two marks on either side of the photo.</summary>
    static TMark Placed<TMark>(TMark mark, int index) where TMark : Component =>
        mark.AtHead(index < 2 ? -62 : 62, 28 + 38 * (index % 2), MarkSize, MarkSize).Arrives(0).Hidden();

    // It takes the name's place for a moment.
    void FlashDifference(long chip)
    {
        IAPBtnFeature.AnimateChip(ShownChip, chip, chipUpdateText);
        Tween.KillAll(nameText);
        nameText.Tint = Palette.Text.WithAlpha(0);
        nameText.FadeTo(1, 0.3).Delay(1.5);
    }

    void ShowBets()
    {
        var hasTooMany = playedHorseIds.Count > playedHorseColors.Length;
        allBetMark.Object.SetActive(hasTooMany);
        foreach (var (i, mark) in playedHorseColors.Index()) mark.SetData(hasTooMany ? 0 : playedHorseIds.ElementAtOrDefault(i));
    }
}
