/*
 * Hosts the two wheels as tabs under one header and changes the background with the tab. Build
 * makes the tabs, and OnBeforeShow then reads the caller's Args to record the path and choose the
 * tab. Tabs, backgrounds and FORTUNE_WHEEL_TYPE share one order, free before special, and must be
 * changed together.
 */
using Tarvo.Game.Shell.Theme;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.FortuneWheel.Screens;

/// <summary>The free wheel and the special one, over the whole window.</summary>
[Menu(Menus.FortuneWheel)]
public sealed partial class FortuneWheelMenu : BaseOfMenu
{
    static readonly VectorSprite[] groundsByWheelType =
    [
        Grounds.Glow(1200, 800, 0.5f, "#2FB5A8", "#156A78", "#0A2A44"),
        Grounds.Glow(1200, 800, 0.5f, "#C2417A", "#6B1D5E", "#260B38"),
    ];

    UITabManager tabManager = null!;
    Image ground = null!;

    /// <summary>From where it was opened.</summary>
    public STORE_PATHS Path { get; private set; }

    /// <summary>
    /// Asks the wheel found among the children, whose own button depends on the state of its spin.
    /// </summary>
    protected internal override Button? MainButton => Object.InChildren<BaseWheel>()?.MainButton;

    protected override Component Shade() => ground = Panel(groundsByWheelType[0]);

    protected override Part[] Build()
    {
        tabManager = Tabs(
            Tab(T("WHEEL.FREE_TAB"), new FortuneWheelTab(ReturnPreviousMenu)),
            Tab(T("STORE.SPECIAL_WHEEL"), new SpecialWheelTab()));
        tabManager.OnTabChangeEvent += index => ground.Sprite = groundsByWheelType[index];
        var header = ScreenHeader(BackKey(ReturnPreviousMenu).Named("Close"), ScreenTitle(T("WHEEL.TITLE")), Space(),
            new MenuHeader(STORE_PATHS.FORTUNE_WHEEL, STORE_PATHS.FORTUNE_WHEEL));
        var wheels = Column(Row(tabManager).Centered(), tabManager.Pages().Grow());
        var footer = Decoration(ThemeElement.ObjectType.FortuneWheelFooter).AtFoot(0, 75, 0, 150).Wide();
        return Popup(Group(footer, header.At(0, 0, 0).Wide(), wheels.Fill(32, ScreenHeaderHeight, 32, 32)).Fill());
    }

    protected override void OnBeforeShow(object? param)
    {
        var args = Expect<Args>(param, "param is not Args");
        Path = args.Path;
        // Without a wheel type the free wheel opens, at index 0.
        tabManager.CurrentTabIndex = (int)(args.WheelType ?? FORTUNE_WHEEL_TYPE.FREE);
    }

    /// <summary>
    /// Opening the screen again applies the new path and tab in the same way.
    /// </summary>
    protected override void OnShowAgain(object? param) => OnBeforeShow(param);
}
