using Tarvo.Game.Tables;

namespace Tarvo.Game.Tutorials.Dialogues;

// What only the lessons at a table show: labels and flags at the seats, and a frame on the result.
partial class TutorialDialogueController
{
    const float FrameMargin = 8, SeatGap = 16;
    const double MarkFadeSeconds = 0.2;

    static readonly VectorSprite
        frameLine = new((painter, size) => painter.Outline(size.ToArea(), Color.White, 6, 28)),
        redFlag = Emblem.Of(Icons.FlagVariant, Hues.Red),
        blueFlag = Emblem.Of(Icons.FlagVariant, Hues.Blue);

    readonly List<OpacityGroup> flagList = [];
    OpacityGroup? pileInfo;
    Image frame = null!;
    UIRect[] framed = [];
    Area frameStart;
    float frameWay;

    /// <summary>Shows the cards of a trick at a seat for a while, the first letter in another colour.</summary>
    /// <param name="playerNum">The index of the seat's view; 0 is the player's own.</param>
    /// <param name="pileInfoText">Markup, after its first letter.</param>
    public void SetPileInfo(int playerNum, string pileInfoText, double waitSeconds = 3)
    {
        if (pileInfo.IsAlive()) pileInfo.Object.Destroy();
        var label = Title("", 34, Palette.BlueText);
        label.Markup = $"<color=#C96A00FF>{pileInfoText[0]}</color>{pileInfoText[1..]}";
        var pill = Row(label).Gaps(0, new Padding(24, 0, 24, 0)).Sized(height: 64).On(Plates.Bubble);
        FadeAway(pileInfo = MarkSeat(playerNum, pill), waitSeconds);
    }

    /// <summary>Shows who plays with whom.</summary>
    public void SetFlags(IReadOnlyDictionary<int, bool> playerNumAndIsRed)
    {
        foreach (var (playerNum, isRed) in playerNumAndIsRed)
            flagList.Add(MarkSeat(playerNum, Panel(isRed ? redFlag : blueFlag).Sized(130, 130).Named(isRed ? "RedFlag" : "BlueFlag")));
        SetBackgroundAlpha(2 * BackgroundAlpha);
    }

    public void CloseFlags()
    {
        foreach (var flag in flagList) FadeAway(flag, 0);
        flagList.Clear();
        SetBackgroundAlpha(BackgroundAlpha);
    }

    /// <summary>Frames parts of the result screen. A frame that is there already glides to them.</summary>
    public void SetTutorialFinishFrame(IEnumerable<UIRect> parts, Color color, double animationDuration = 0)
    {
        var seconds = frame.Object.ActiveSelf ? animationDuration : 0;
        (framed, frameStart, frameWay) = ([.. parts], Areas.Around(frame.Rect.Position, frame.Rect.Size), 0);
        Tween.KillAll(frame);
        frame.TintTo(color, seconds);
        Tween.To(() => frameWay, way => frameWay = way, 1, seconds).For(frame);
        SetBackgroundAlpha(0);
    }

    Image FinishFrame()
    {
        (frame = Panel(frameLine).AtCenter(0, 0, 0, 0).Hidden().Named("FinishFrame")).TakesHits = false;
        return frame;
    }

    void HideFinishFrame()
    {
        framed = [];
        frame.Object.SetActive(false);
    }

    /// <returns>Where the frame is going.</returns>
    Area? FollowFinishFrame()
    {
        var goal = Rect.AreaOf(framed)?.Grown(FrameMargin);
        frame.Object.SetActive(goal != null);
        if (goal is not { } area) return null;
        frame.Rect.Size = Vector2.Lerp(frameStart.Size, area.Size, frameWay);
        frame.Rect.Position = Vector2.Lerp(frameStart.Middle, area.Middle, frameWay);
        return goal;
    }

    /// <summary>Puts something beside a seat, where no hand of cards lies: above the own one, and left of the opposite one.</summary>
    OpacityGroup MarkSeat(int playerNum, Component content)
    {
        var seat = Rect.AreaOf([GameManager.GamePlayControl!.Players[playerNum].Rect]) ?? default;
        var (place, pivot) = playerNum switch
        {
            0 => (new Vector2(seat.Min.X, seat.Max.Y + SeatGap), Vector2.Zero),
            3 => (new Vector2(seat.Max.X + SeatGap, seat.Middle.Y), new Vector2(0, 0.5f)),
            _ => (new Vector2(seat.Min.X - SeatGap, seat.Middle.Y), new Vector2(1, 0.5f)),
        };
        var mark = Group(content).AtCenter();
        mark.Object.SetParent(seatMarks.Object);
        (mark.BlocksHits, mark.Rect.Pivot, mark.Rect.Position) = (false, pivot, place);
        return mark.Arrives(0);
    }

    static void FadeAway(OpacityGroup mark, double delay) =>
        new Sequence(mark).Interval(delay).Append(mark.FadeTo(0, MarkFadeSeconds)).OnComplete(mark.Object.Destroy);

    void ClearSeatMarks()
    {
        foreach (var mark in seatMarks.Object.Children) mark.Destroy();
        flagList.Clear();
    }
}
