/*
 * Drives MenuManager through fake screens and checks which are open, which changes were announced
 * and what Enter and Escape do. The constructor wraps the menu factory, so the menus in the table
 * come from Probe objects while others, such as InfoBox, come from the real factory. Tests
 * navigate, then compare Open and the recorded changes. A Probe can also hold back its show or
 * hide hook, which shows how navigation treats calls made meanwhile.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Shell;

namespace Tarvo.Tests.Game.Shell;

public sealed class NavigationTests : ClientTest
{
    /// <summary>
    /// These are roles the tests give to real menu identifiers; whether one is a popup or a child
    /// is decided by its Probe below.
    /// </summary>
    const Menus Lobby = Menus.MainLobby, Table = Menus.GameTable, Popup = Menus.Store, Other = Menus.Missions, Child = Menus.Scoreboard;

    readonly Dictionary<Menus, Probe> screens = new()
    {
        [Menus.Login] = new(),
        [Lobby] = new(),
        [Table] = new(),
        [Popup] = new(isPopup: true),
        [Other] = new(isPopup: true),
        [Child] = new(isPopup: true, parent: Table),
    };

    readonly List<string> changes = [];

    public NavigationTests()
    {
        // Read before the property is replaced; a lambda that looked up Factory itself would call
        // itself without end.
        var real = MenuManager.Instance.Factory;
        MenuManager.Instance.Factory = menu => screens.GetValueOrDefault(menu) ?? real(menu);
        // Comes after the factory is replaced, so the lobby is a Probe, and before the listener is
        // added, so this move is missing from the changes.
        MenuManager.NavigateTo(Lobby);
        MenuManager.OnMenuChangeEvent.AddListener(change => changes.Add($"{change.PreviousMenu}>{change.CurrentMenu}"));
    }

    /// <summary>
    /// Lists menus in the order of the table, not of opening: after Other and then Popup the result
    /// is Lobby, Popup, Other. A dialog like InfoBox is not in the table and so does not show up
    /// here.
    /// </summary>
    Menus[] Open => [.. screens.Keys.Where(menu => MenuManager.GetMenu(menu) is { IsMenuOnScreen: true })];

    /// <summary>
    /// The step before the press brings the screens up to date, and the step after it lets the key
    /// take effect.
    /// </summary>
    void Hit(Key key)
    {
        engine.Step(0.01);
        engine.Keyboard.Press(key);
        engine.Keyboard.Release(key);
        engine.Step(0.01);
    }

    [Fact]
    public void A_popup_leaves_what_is_below_and_a_full_screen_closes_everything()
    {
        MenuManager.NavigateTo(Other);
        MenuManager.NavigateTo(Popup);
        Assert.Equal([Lobby, Popup, Other], Open);

        MenuManager.NavigateTo(Table);
        Assert.Equal([Table], Open);

        Hit(Key.Escape);
        Assert.Equal([Lobby], Open);
        Assert.Equal(["MainLobby>Missions", "Missions>Store", "Store>GameTable", "GameTable>MainLobby"], changes);
    }

    [Fact]
    public void An_open_screen_keeps_its_first_argument()
    {
        MenuManager.NavigateTo(Popup, "first");
        MenuManager.NavigateTo(Popup, "second");

        // A Probe notes an argument each time it is about to be shown, so a single entry means the
        // second call did not show it again.
        Assert.Equal(["first"], screens[Popup].Arguments);
    }

    [Fact]
    public void A_child_screen_goes_with_its_parent_and_is_not_covered_by_its_exclusion()
    {
        MenuManager.NavigateTo(Table);
        MenuManager.NavigateTo(Child);
        // Sparing Table does not spare Child, whose parent it is; Child would have to be excluded
        // by itself.
        MenuManager.CloseAllMenus(Popup, excludes: [Table]);
        Assert.Equal([Table, Popup], Open);

        MenuManager.NavigateTo(Child);
        MenuManager.Close(Table);
        Assert.Equal([Popup], Open);
    }

    [Fact]
    public void Closing_everything_replaces_a_navigation_that_waits_and_a_dialog_can_follow_at_once()
    {
        // The popup keeps its callback, so the navigation hangs and the one to Table has to wait
        // behind it.
        screens[Popup].Waits = true;
        MenuManager.NavigateTo(Popup);
        MenuManager.NavigateTo(Table);
        Assert.Equal([Lobby], Open);

        MenuManager.CloseAllMenus(Menus.Login);
        MenuManager.ShowInfoBox(new() { Title = "Why", Message = "Because" });
        // The late answer must revive neither waiting navigation: Store and GameTable are both
        // missing from the changes.
        screens[Popup].Complete(true);

        Assert.Equal([Menus.Login], Open);
        Assert.Equal(["MainLobby>Login", "Login>InfoBox"], changes);
    }

    [Fact]
    public void A_navigation_that_meets_a_running_hide_ends_with_it()
    {
        screens[Lobby].Waits = true;
        screens[Lobby].Hide();
        MenuManager.NavigateTo(Table);
        // One answer has to end both the hide started by hand and the navigation that ran into it.
        // The popup opened next shows that nothing is still blocked.
        screens[Lobby].Complete(true);

        MenuManager.NavigateTo(Popup);
        Assert.Equal([Table, Popup], Open);
    }

    [Fact]
    public void A_screen_that_refuses_or_throws_does_not_lock_the_navigation()
    {
        // Three failures in a row: a hook that answers false, a dialog given a string for its
        // arguments, and an unknown menu number. The last two each log an error, the refusal none.
        screens[Table].Waits = true;
        MenuManager.NavigateTo(Table);
        screens[Table].Complete(false);
        MenuManager.NavigateTo(Menus.InfoBox, "no dialog");
        MenuManager.NavigateTo((Menus)999);

        MenuManager.NavigateTo(Popup);
        Assert.Equal([Lobby, Popup], Open);
        Assert.Collection(Errors,
            error => Assert.Contains("param must be InfoBox.Args", error), error => Assert.Contains("999 is not found", error));
    }

    [Fact]
    public void Enter_answers_a_dialog_once_it_is_hidden_and_Escape_reaches_neither_it_nor_a_screen_under_it()
    {
        // The OK action opens another dialog, which stays only if the first is already out of the
        // way when the action runs.
        MenuManager.ShowInfoBox(new() { OkBtnClickAction = () => MenuManager.ShowInfoBox(new() { Title = "Second" }) });
        MenuManager.NavigateTo(Popup);

        Hit(Key.Escape);
        Assert.Equal([Lobby, Popup], Open);
        engine.Run(0.2);
        Hit(Key.Enter);
        Assert.Equal("Second", InfoBox.Current?.Title);
    }

    [Fact]
    public void Enter_answers_no_dialog_that_nobody_can_have_noticed()
    {
        MenuManager.ShowInfoBox(new() { Title = "Sudden" });
        // Enter at about 0.1 seconds is ignored, while the test above gets its answer after little
        // more than 0.2, so the delay a dialog keeps lies between them.
        engine.Run(0.1);

        Hit(Key.Enter);
        Assert.NotNull(InfoBox.Current);
        engine.Run(0.5);
        Hit(Key.Enter);
        Assert.Null(InfoBox.Current);
    }

    [Theory]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    [InlineData(false, false, true)]
    public void Escape_closes_a_dialog_only_with_a_Cancel_that_does_nothing_else(bool hasCancel, bool doesSomething, bool stays)
    {
        var dialog = new InfoBox.Args { Title = "Lost", Message = "Reconnect?", IsCancelBtnEnable = hasCancel };
        // Even an empty action counts as doing something, so Escape then leaves the dialog open.
        MenuManager.ShowInfoBox(doesSomething ? dialog with { CancelBtnClickAction = () => { } } : dialog);
        engine.Run(0.5);

        Hit(Key.Escape);

        Assert.Equal(stays, InfoBox.Current != null);
    }

    [Theory]
    [InlineData(Key.Enter, true)]
    [InlineData(Key.Escape, false)]
    [InlineData(null, false)] // all screens are closed
    public void A_question_is_answered_once_and_only_yes_is_yes(Key? key, bool expected)
    {
        List<bool> answers = [];
        MenuManager.NavigateTo(Menus.AreYouSureBox, new AreYouSureBox.Args("Sure?", "Really?", "", (yes, _) => answers.Add(yes)));

        engine.Run(0.2);
        if (key is { } pressed) Hit(pressed);
        // Gives the answer when no key was pressed, which must be no. After a key it checks that
        // closing does not answer a second time.
        MenuManager.CloseAllMenus(Lobby);

        Assert.Equal([expected], answers);
    }

    [Theory]
    [InlineData(-1, 1, true, 0)]  // too early to give up
    [InlineData(-1, 4, false, 1)]
    [InlineData(2, 2.5, false, 0)] // timed out
    public void The_loading_overlay_can_be_cancelled_after_a_moment_and_times_out(float timeOut, double wait, bool stays, int cancels)
    {
        var count = 0;
        MenuManager.Loading(true, () => count++, timeOut);
        engine.Run(wait);

        // Both a timeout and Escape remove the overlay, but only Escape runs the action, so the
        // count tells them apart: 1 after 4 seconds without a limit, 0 when a limit of 2 has
        // passed by 2.5.
        Hit(Key.Escape);

        Assert.Equal((stays, cancels), (MenuManager.IsMenuShowing(Menus.Loading), count));
    }

    sealed class Probe(bool isPopup = false, Menus? parent = null) : BaseOfMenu
    {
        public List<object?> Arguments { get; } = [];

        /// <summary>Its hooks complete only when the test says so.</summary>
        public bool Waits { get; set; }
        /// <summary>
        /// Holds the callback of the latest hook that ran while Waits was set. It is null until
        /// then, so a test must start a show or hide first.
        /// </summary>
        public Action<bool> Complete { get; private set; } = null!;

        public override bool IsPopup => isPopup;
        public override Menus? ParentMenu => parent;

        protected override Part[] Build() => [];

        protected override void OnBeforeShow(Action<bool> onComplete, object? param)
        {
            Arguments.Add(param);
            // Showing follows the same rule as hiding, so Waits holds up both.
            OnBeforeHide(onComplete);
        }

        protected override void OnBeforeHide(Action<bool> onComplete)
        {
            if (Waits) Complete = onComplete;
            else onComplete(true);
        }
    }
}
