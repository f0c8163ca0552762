/*
 * Shows the pages of the widget kit one at a time, each as a scene of its own. Page turns a name
 * and a layout into a scene and can press one button on it, so the same layout serves several
 * scenes: Gates is shown as it is and again with Rename pressed. The context and toast scenes are
 * written out because they first need an offline game or the lobby.
 */
using Tarvo.Game.Sounds;
using Tarvo.Harness.Widgets;

namespace Tarvo.Harness.Scenes;

sealed class WidgetScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        Page("buttons", KitPages.Buttons),
        Page("text", KitPages.Texts),
        Page("pictures", () => new PicturesPage()),
        Page("sounds", KitPages.Sounds),
        Page("pieces", KitPages.Pieces),
        Page("tabs", CommonPages.TabBars),
        Page("inputs", CommonPages.Inputs),
        Page("lists", CommonPages.Lists),
        Page("states", CommonPages.States),
        Page("amounts", CommonPages.Amounts),
        Page("photos", CommonPages.Photos),
        Page("popovers", CommonPages.Popovers, press: "Options"),
        Page("tooltips", CommonPages.Popovers, press: "Info"),
        Page("pagers", PagingPages.Pagers, press: "NextPage"),
        Page("dropdowns", PagingPages.Dropdowns, press: "Subject"),
        Page("accordion", PagingPages.Dropdowns, press: "No ads"),
        Page("animations", EffectPages.Animations, press: "Unlock"),
        Page("effects", EffectPages.Effects, press: "Collect"),
        Page("gates", EffectPages.Gates),
        Page("keyboard", EffectPages.Gates, press: "Rename"),
        Page("switchers", HelperPages.Switchers, press: "Next look"),
        Page("helpers", HelperPages.Helpers),
        Page("mini-games", MiniGamePages.Toys, press: "Shift"),
        new("Widgets-context", player =>
            player.PlaysOffline(GAME_TYPES.SOLO).Shows("Widgets: context", HelperPages.Context).Presses("Shine")),
        Page("ranking", CommonPages.Ranking) with { Rest = 2 },
        new("Widgets-toast", player => player.InLobby().Do(() => InGameNotification.AddActionableWithLocalizationUnique(
            "SOMETHING_WENT_WRONG", new(), SOUNDS.NOTIFICATION_BAR, NotificationIconType.Mission))),
    ];

    /// <summary>
    /// The layout is a function, so listing the scenes creates no components. Page("tabs", …) gives
    /// the scene "Widgets-tabs" and the title "Widgets: tabs".
    /// </summary>
    static Scene Page(string name, Func<Component> layout, string? press = null) => new($"Widgets-{name}", player =>
    {
        player.Shows($"Widgets: {name}", layout);
        // Comes after Shows because the button is part of the page; without a name the page stays
        // as it first appears.
        if (press != null) player.Presses(press);
    });
}
