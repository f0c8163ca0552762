/*
 * Builds and plays the overlay that tells the player that the free plays have run out. Build
 * prepares the hidden parts once, and PlayOutOfFreePlays resets them and runs one sequence over
 * them, after LeaveFreeTab has switched to the chip tab. The padlock on the tab is shared with
 * UpdateState, which keeps it hidden while the flying one is still on its way.
 */
using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.FreePlays;

partial class RewardedCycleMenuUpdater
{
    const int Cells = 6;
    const float BannerWidth = 1020, BannerHeight = 472, BannerCorner = 36;
    const float LockSize = 200, SmallLockSize = 44, BelowMachine = 98;
    const double CellDelay = 0.07, Pop = 0.3;

    /// <summary>
    /// Flat in height but full in width, so that each strip opens and closes like the slat of a
    /// blind.
    /// </summary>
    static readonly Vector3 collapsed = new(1, 0, 1);

    OpacityGroup animationParent = null!;
    Label animatedText = null!, description = null!;
    Image shine = null!, sourceLockIcon = null!, targetLockIcon = null!;
    Image[] backgroundCells = [];

    protected override Part[] Build()
    {
        // UpdateState chooses the tab instead, and picks the default one only while the index is
        // below 0.
        tabManager.SetIndexOnEnable = false;
        tabManager.Tabs[FreeTab].With(targetLockIcon = Panel(Things.Lock).AtRight(-12, -14, SmallLockSize, SmallLockSize).Hidden());
        targetLockIcon.IsGrey = true;
        backgroundCells = [.. Enumerable.Range(0, Cells).Select(cell => Panel(Slat(cell)).Grow())];
        animationParent = Splendor.Untouchable(
            Column([.. backgroundCells]).Gaps(-2).AtCenter(0, 0, BannerWidth, BannerHeight),
            shine = Panel(Splendor.Rays).AtCenter(0, 30, 400, 400),
            description = Title(T("REWARDED_CYCLE.PLAYS_LEFT"), 44, align: TextAlign.Center).AtCenter(0, -140, BannerWidth - 80, 64),
            animatedText = Title("", 130, Palette.Gold, TextAlign.Center).Over(DeepShadow).AtCenter(0, 30, 600, 170),
            sourceLockIcon = Panel(Things.Lock).AtCenter(0, 0, LockSize, LockSize)).Fill(0, 0, 0, BelowMachine).Hidden();
        return [animationParent];
    }

    /// <summary>One of the strips that are a panel when they lie together.</summary>
    static VectorSprite Slat(int cell)
    {
        // Each strip ends in the shade with which the next begins: strip 2 runs from 2/6 to 3/6
        // and strip 3 starts at 3/6, so no seam shows.
        var ground = Gradient.Down(Shade(cell), Shade(cell + 1));
        var corners = cell switch { 0 => Corners.Upper(BannerCorner), Cells - 1 => new(0, 0, BannerCorner, BannerCorner), _ => default };
        return new((painter, size) => painter.Rect(size.ToArea(), ground, corners));
    }

    static Color Shade(int cell) => Color.Lerp(Color.Hex("#2F5898"), Color.Hex("#1A3563"), cell / (float)Cells);

    /// <summary>A blind comes down, the plays are counted off, and a padlock flies to their tab.</summary>
    void PlayOutOfFreePlays(int playCount)
    {
        // Tweens still running would overwrite the starting values set below.
        Tween.KillAll(this);
        (sourceLockIcon.Rect.Position, sourceLockIcon.IsGrey, animatedText.Text) = (Vector2.Zero, false, $"{playCount}/{playCount}");
        foreach (var rect in new[] { description.Rect, shine.Rect, animatedText.Rect, sourceLockIcon.Rect }) rect.Scale = Vector3.Zero;
        foreach (var cell in backgroundCells) cell.Rect.Scale = collapsed;
        animationParent.Object.SetActive(true);
        // The count rounds up, so with 5 plays a value of 4.2 still shows 5, and 0 appears only at
        // the very end. The padlock's goal is read now, while the sequence is built, so the tab
        // must already be in its place. It shrinks to 44 / 200 = 0.22 on the way, the size of the
        // tab's own padlock.
        new Sequence(this)
            .Append(Staggered(backgroundCells, CellDelay, rect => rect.ScaleTo(1, 0.1).Ease(Ease.OutSine)))
            .Append(Staggered([description, shine, animatedText], 0.2, rect => rect.ScaleTo(1, Pop).Ease(Ease.OutBack)))
            .Append(Tween.To(() => (float)playCount, left => ShowCount((int)MathF.Ceiling(left), playCount), 0, 1.5).Ease(Ease.OutSine))
            .Append(Staggered([shine, animatedText, description], 0.2, rect => rect.ScaleTo(0, Pop).Ease(Ease.InBack)))
            .Append(sourceLockIcon.Rect.ScaleTo(1, Pop).Ease(Ease.OutBack))
            .Append(Staggered(backgroundCells, CellDelay, rect => rect.ScaleTo(collapsed, Pop).Ease(Ease.OutSine)))
            .Append(sourceLockIcon.Rect.MoveToWorld(targetLockIcon.Rect.WorldPosition, 0.5).Ease(Ease.InBack))
            .Join(sourceLockIcon.Rect.ScaleTo(SmallLockSize / LockSize, 0.5).Ease(Ease.InBack))
            .Call(() => sourceLockIcon.IsGrey = true)
            .Interval(Pop)
            .OnComplete(() =>
            {
                animationParent.Object.SetActive(false);
                // Takes over from the flying padlock, which vanishes with the overlay at the same
                // spot.
                targetLockIcon.Object.SetActive(true);
            });
    }

    void ShowCount(int left, int playCount)
    {
        var text = $"{left}/{playCount}";
        // The tween reports far more values than there are whole numbers, and without this each of
        // them would start another punch.
        if (text == animatedText.Text) return;
        animatedText.Text = text;
        if (left > 0) animatedText.Rect.PunchScale(new(0.1f), 0.1, swings: 1);
    }

    static Sequence Staggered(IEnumerable<Component> parts, double delay, Func<UIRect, Tween> move)
    {
        var sequence = new Sequence();
        // The moves overlap: three parts 0.2 apart that take 0.3 each start at 0, 0.2 and 0.4 and
        // are done after 0.7.
        foreach (var (index, part) in parts.Index()) sequence.Insert(index * delay, move(part.Rect));
        return sequence;
    }
}
