using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Harness.Widgets;

public static class WidgetPage
{
    /// <summary>Over the full screens and under the pop-ups.</summary>
    const int Order = 90;

    /// <summary>Lays a sheet with a layout over whatever the client shows.</summary>
    public static TestPlayer Shows(this TestPlayer player, string title, Func<Component> layout) => player.Do(() =>
    {
        var sheet = Group(Panel(Grounds.Lobby).Fill(), Title(title, 50).At(120, 50), layout().Fill(120, 150, 120, 50)).Fill().Named(title);
        sheet.Object.Add(new Canvas { Order = Order });
        sheet.Object.Add<DesignScaler>().TakesHits = false;
        sheet.Object.SetParent(null);
    });
}

/// <summary>Does for a page what a screen would do once it is shown.</summary>
sealed class AtStart(Action action) : Component
{
    protected override void OnStart() => action();
}
