using Tarvo.Game.Tables;

namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>Labels and flags at the seats of a lesson's table.</summary>
sealed class SeatMarks : View
{
    public static readonly Color FirstLetter = Color.Hex("#C96A00");

    const float Gap = 16;
    const double FadeSeconds = 0.2;

    static readonly VectorSprite redFlag = Sketch.Emblem(Icons.FlagVariant, Hues.Red), blueFlag = Sketch.Emblem(Icons.FlagVariant, Hues.Blue);

    readonly List<OpacityGroup> flags = [];
    OpacityGroup? pile;

    /// <inheritdoc cref="TutorialDialogueController.SetPileInfo"/>
    public void ShowPile(int playerNum, string text, double waitSeconds, Color firstLetterColor)
    {
        if (pile.IsAlive()) pile.Object.Destroy();
        var label = Title("", 34, Palette.BlueText);
        label.Markup = $"<color=#{firstLetterColor.ToHex()}>{text[0]}</color>{text[1..]}";
        var pill = Row(label).Gaps(0, new Padding(24, 0, 24, 0)).Sized(height: 64).On(Plates.Bubble);
        FadeAway(pile = Mark(playerNum, pill), waitSeconds);
    }

    public void ShowFlag(int playerNum, bool isRed) =>
        flags.Add(Mark(playerNum, Panel(isRed ? redFlag : blueFlag).Sized(130, 130).Named(isRed ? "RedFlag" : "BlueFlag")));

    public void CloseFlags()
    {
        foreach (var flag in flags) FadeAway(flag, 0);
        flags.Clear();
    }

    public void Clear()
    {
        foreach (var mark in Object.Children) mark.Destroy();
        flags.Clear();
    }

    protected override Part[] Build() => [];

    /// <summary>Puts something beside a seat, where no hand of cards lies: above the own one, and left of the opposite one.</summary>
    OpacityGroup Mark(int playerNum, Component content)
    {
        var seat = Rect.AreaOf([GameManager.GamePlayControl!.Players[playerNum].Rect]) ?? default;
        var (place, pivot) = playerNum switch
        {
            0 => (new Vector2(seat.Min.X, seat.Max.Y + Gap), Vector2.Zero),
            3 => (new Vector2(seat.Max.X + Gap, seat.Middle.Y), new Vector2(0, 0.5f)),
            _ => (new Vector2(seat.Min.X - Gap, seat.Middle.Y), new Vector2(1, 0.5f)),
        };
        var mark = Group(content).AtCenter();
        mark.Object.SetParent(Object);
        (mark.BlocksHits, mark.Rect.Pivot, mark.Rect.Position) = (false, pivot, place);
        return mark.Arrives(0);
    }

    static void FadeAway(OpacityGroup mark, double delay) =>
        new Sequence(mark).Interval(delay).Append(mark.FadeTo(0, FadeSeconds)).OnComplete(mark.Object.Destroy);
}
