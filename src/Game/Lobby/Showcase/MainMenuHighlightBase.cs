using Tarvo.Game.Settings;
using Tarvo.Game.Shell.Links;

namespace Tarvo.Game.Lobby.Showcase;

/// <summary>What a banner shows. Its texts are "SHOWCASE.", its name in capitals, and ".TITLE" or ".LINE".</summary>
sealed record Banner(string Name, VectorSprite Picture, Plate Plate);

/// <summary>A banner of the showcase. Its picture slides in from above when its turn comes.</summary>
abstract class MainMenuHighlightBase(Banner banner) : View
{
    const float Away = 200;
    const double SlideSeconds = 0.5;

    OpacityGroup moving = null!;

    public void ShowHighlight() => Slide(0, alpha: 1);

    public void HideHighlight() => Slide(Away, alpha: 0);

    protected abstract void ExecuteButtonClick();

    protected override Part[] Build()
    {
        var key = $"SHOWCASE.{banner.Name.ToUpperInvariant()}";
        var content = Column(
            Group(moving = Group(Panel(banner.Picture).Fill()).Fill()).Grow(),
            Title(T($"{key}.TITLE"), 30, align: TextAlign.Center).Over(SoftShadow),
            Label(T($"{key}.LINE"), 22, align: TextAlign.Center)
        ).Gaps(4, padding: 20).Fill();
        return [Button(banner.Plate, banner.Name, content).Fill().OnClick(ExecuteButtonClick)];
    }

    protected override void OnEnable()
    {
        StopSliding();
        (moving.Rect.Position, moving.Alpha) = (new(0, Away), 0);
    }

    void Slide(float y, float alpha)
    {
        StopSliding();
        moving.Rect.MoveYTo(y, SlideSeconds);
        moving.FadeTo(alpha, SlideSeconds);
    }

    void StopSliding()
    {
        Tween.KillAll(moving.Rect);
        Tween.KillAll(moving);
    }
}

/// <summary>Leads to the page of another app of the makers.</summary>
sealed class DownloadableAppHighlight(Banner banner, TARVO_APP tarvoApp) : MainMenuHighlightBase(banner)
{
    protected override void ExecuteButtonClick() => SFSActions.RedirectApp(tarvoApp, AppUrlPlaces.PROMOTION);
}

/// <summary>Leads to a screen of this game.</summary>
/// <param name="action">The event of an action link.</param>
sealed class ActionHighlight(Banner banner, string action) : MainMenuHighlightBase(banner)
{
    protected override void ExecuteButtonClick() => SFSActions.Execute(new SFSObject().PutText("evt", action));
}
