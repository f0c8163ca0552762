/*
 * Shows an eye and a number in a pill that starts hidden; the NewsFeedBadge put on the eye calls
 * ShowCount with each count.
 */
using Tarvo.Game.News;

namespace Tarvo.Game.Tables.Hud;

/// <summary>How many look on. Without any it isn't there.</summary>
public sealed class SpectatorBadge : View
{
    RowLayout pill = null!;
    Label count = null!;

    protected override Part[] Build()
    {
        var eye = Icon(Icons.Eye, Palette.SecondText).Sized(30, 30);
        pill = HudKit.Pill(eye, count = Title("", 24)).Hidden();
        Object.Add(new NewsFeedBadge(eye.Rect) { SpectatorBadge = ShowCount });
        return [pill];
    }

    void ShowCount(int spectators)
    {
        // A count of 0 hides the pill again.
        pill.Object.SetActive(spectators > 0);
        count.Text = $"{spectators}";
    }
}
