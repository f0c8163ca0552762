using Tarvo.Engine.UI;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Dialogues;

namespace Tarvo.Tests.Game.Tutorials;

public sealed class TutorialEngineTests : WorldTest
{
    readonly List<string> story = [];

    public TutorialEngineTests()
    {
        world.OffersTutorials(TUTORIAL_TYPES.SOLO);
        Ada.InLobby();
    }

    TestPlayer Ada => world.Player;

    [Fact]
    public void A_step_that_throws_is_logged_and_still_waits_for_the_player()
    {
        Load(new(new SequenceItemAction(() => throw new InvalidOperationException("Lost")), Tells("next"))).Waits(1);
        AssertLogged(Ada, "Tutorial exception step 0");
        AssertLogged(Ada, "Lost");
        Assert.Empty(story);

        Ada.PressesAt(new(900, 500)).Waits(0.5);

        Assert.Equal(["next"], story);
    }

    [Fact]
    public void A_press_before_a_step_waits_is_lost_but_a_move_is_kept()
    {
        var script = new Script(Tells("first", waitTimeBefore: 1), Tells("second", waitTimeBefore: 1), Tells("third"));
        Load(script).PressesAt(new(900, 500)).Waits(3);
        Assert.Equal(["first"], story);

        Ada.PressesAt(new(900, 500)).Waits(0.5).Do(script.UserInteracted).Waits(2);

        Assert.Equal(["first", "second", "third"], story);
    }

    [Fact]
    public void Only_a_forced_load_replaces_the_running_tutorial_and_none_of_its_steps_runs_after_that()
    {
        Load(new(Tells("old"), Tells("stale"))).Waits(0.5);
        var next = new Script(Tells("new"), Tells("newer"), Tells("newest"));
        Assert.False(Ada.Ask(() => TutorialController.LoadTutorial(next)));

        Load(next).Waits(0.5).PressesAt(new(900, 500)).Waits(0.5);

        Assert.Equal(["old", "new", "newer"], story);
    }

    [Fact]
    public void A_listener_for_the_end_may_start_the_next_tutorial_at_once()
    {
        var next = new Script(new SequenceItemAction(() => Ada.Overlay.SetDialogue(new("TUTORIAL.TEAM_MENU.TXT", 0, 0, 300))));
        var first = new Script();
        first.OnTutorialCompleteEvent += () => TutorialController.LoadTutorial(next, force: true);

        Load(first).WaitsToRead("TUTORIAL.TEAM_MENU.TXT").Waits(2.5);

        Assert.NotNull(Ada.Overlay.Hand.Tip);
        Assert.Null(Ada.FollowsHand().Tutorial);
    }

    [Fact]
    public void A_bubble_that_is_being_read_changes_its_side_when_it_should_point_another_way()
    {
        var button = Ada.All<Button>().First(button => button.Object.Name == "Missions").Rect;
        Load(new(new SequenceItemAction(() =>
        {
            Ada.Overlay.SetCutoutObjToRect([button]);
            Ada.Overlay.SetDialogue(new("TUTORIAL.TEAM_MENU.TXT", 0, 0, 300) { DeactivateGirl = true });
        }))).Waits(1);
        foreach (var (direction, side) in new[] { (ARROW_DIRECTION.DOWN, 1), (ARROW_DIRECTION.UP, -1) })
        {
            Ada.Do(() => Ada.Overlay.ChangeDialogueBubbleArrow(direction)).Waits(0.1);
            Assert.Equal(side, Math.Sign(Ada.Overlay.Bubble.Rect.WorldPosition.Y - button.WorldPosition.Y));
        }
    }

    [Theory]
    [InlineData(false, "step next")]
    [InlineData(true, "step click")]
    public void A_raised_part_can_be_used_only_if_it_is_clickable(bool isClickable, string expected)
    {
        var button = Ada.All<Button>().First(button => button.Object.Name == "Missions");
        button.Clicked += () => story.Add("click");
        var raised = new SequenceHighlight().AddHighlightObject(new([button], Order: 1, isClickable));

        Load(new(Tells("step"), Tells("next")) { Raised = raised }).Waits(0.5).PressesAt(button.Rect.WorldCorners.Middle).Waits(0.5);

        Assert.Equal(expected, string.Join(' ', story));
    }

    TestPlayer Load(Script script) => Ada.Do(() => TutorialController.LoadTutorial(script, force: true));

    SequenceItemAction Tells(string word, double waitTimeBefore = 0) => new(() => story.Add(word)) { WaitTimeBefore = waitTimeBefore };

    sealed class Script(params SequenceItem[] steps) : TutorialBase
    {
        public SequenceHighlight Raised { get; init; } = new();
        public override TUTORIAL_TYPES TutorialType => TUTORIAL_TYPES.SOLO;
        protected override bool IsTutorialFinishMenuAvailable => false;
        protected override TutorialDialogueController.Args DialogueControllerSettings => new(default, default, true, false);

        protected override void SetSequences()
        {
            Sequences.AddRange(steps);
            AllSequenceHighlights[0] = Raised;
        }
    }
}
