using Tarvo.Game.Tables.Seats;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Dialogues;
using Tarvo.Game.Tutorials.Guides;
using Tarvo.Game.Tutorials.Lessons;

namespace Tarvo.Harness.Steps;

/// <summary>Two players of lessons and guides: one presses only where the hand points, the other first everywhere else.</summary>
public static class TutorialSteps
{
    /// <summary>Longer than a bubble needs to appear.</summary>
    const double Glance = 0.4;

    extension(TestPlayer player)
    {
        /// <summary>The lesson or guide that is showing, if one is.</summary>
        public TutorialBase? Tutorial => player.Overlay.CurrentTutorial;

        public TutorialDialogueController Overlay => player.Ask(() => TutorialController.Instance.DialogController);

        public TestPlayer WaitsForTutorial()
        {
            player.World.Until(() => player.Tutorial != null, what: "A tutorial");
            return player.WaitsToBeAsked();
        }

        /// <summary>Until a step waits for the player and has shown what it wants, or the tutorial is over.</summary>
        public TestPlayer WaitsToBeAsked()
        {
            while (true)
            {
                player.World.Until(() => player.Tutorial == null || player.Overlay.AcceptTouch, what: "A step that waits for the player");
                var step = player.Tutorial?.Step;
                if (player.Waits(Glance).Tutorial?.Step == step) return player;
            }
        }

        /// <summary>Does what the waiting step shows, and waits for the next one that asks.</summary>
        public TestPlayer FollowsHand()
        {
            var (tutorial, hand) = (player.Tutorial!, player.Overlay.Hand);
            var (step, key) = (tutorial.Step, player.Overlay.TextKey);
            if (hand is { Tip: { } start, Goal: { } goal }) player.Drags(start, goal);
            else if (hand.Tip is { } tip && !IsUsable(tip)) player.PressesAt(tip);
            else if (player.CanPress("TutorialNext")) player.Presses("TutorialNext");
            else player.PressesAt(player.Overlay.Bubble.Rect.WorldCorners.Middle);
            // A card is played with a second click, and burying takes five.
            for (var more = 0; more < 4 && tutorial is BatakMainTutorial && player.Waits(Glance).Tutorial?.Step == step; more++)
                player.PressesAt(hand.Tip!.Value);
            player.World.Until(
                () => player.Tutorial != tutorial || tutorial.Step > step, most: 10, $"The end of step {step} of {tutorial} ({key})");
            return player.WaitsToBeAsked();

            // A guide lets the player use what it explains, and a press there needn't turn the page.
            bool IsUsable(Vector2 place) => tutorial is BaseOfMainLobbyTutorial && (tutorial.CurrentSequenceItem!.Shortcut != null
                || Finder.TopAt(player.Engine, place)?.IsIn(player.Overlay.Object) == false);
        }

        /// <summary>Presses all over the window but at the hand, and never leaves. If the step is still there, follows the hand.</summary>
        public TestPlayer PressesEverywhereElse()
        {
            var (tutorial, step) = (player.Tutorial!, player.Tutorial!.Step);
            foreach (var place in player.Elsewhere())
            {
                if (player.PressesAt(place).Waits(0.1).Tutorial != tutorial || tutorial.Step != step) return player.WaitsToBeAsked();
                if (player.Dialog != null) player.Presses("Cancel");
            }
            return player.FollowsHand();
        }

        /// <summary>Plays the tutorial that is showing to its end.</summary>
        /// <param name="answer">What the player does at each step that asks; by default <c>FollowsHand</c>.</param>
        public TestPlayer FollowsTutorial(Func<TestPlayer, TestPlayer>? answer = null)
        {
            var tutorial = player.WaitsForTutorial().Tutorial;
            while (player.Tutorial == tutorial) (answer ?? FollowsHand)(player);
            return player;
        }

        /// <summary>Follows the hand until the step with this text waits.</summary>
        public TestPlayer FollowsTutorialTo(string textKey)
        {
            for (player.WaitsForTutorial(); player.Overlay.TextKey != textKey; player.FollowsHand())
                if (player.Tutorial == null) throw new InvalidOperationException($"The tutorial ended without {textKey}");
            return player;
        }

        public TestPlayer LeavesTutorial() => player.Hits(Key.Escape).WaitsFor(Menus.InfoBox, most: 1).Presses("Ok");

        /// <summary>What is wrong with the waiting step in this window: a bubble on its subject, on somebody else, or outside.</summary>
        public IEnumerable<string> BubbleFaults()
        {
            var overlay = player.Overlay;
            if (overlay.TextKey is not { } key) yield break;
            var (min, max) = (overlay.Bubble.Rect.WorldCorners.Min, overlay.Bubble.Rect.WorldCorners.Max);
            if (Math.Min(min.X, min.Y) < 0 || Vector2.Max(max, player.Engine.Screen.Size) != player.Engine.Screen.Size)
                yield return $"The bubble of {key} leaves the window";
            if (player.All<GuideFigure>().FirstOrDefault()?.Rect.WorldCorners is { } guide)
            {
                var mouth = (guide.Min + guide.Max) / 2;
                var root = Vector2.Clamp(mouth, min, max);
                var tail = Enumerable.Range(0, 20).Select(step => Vector2.Lerp(mouth, root, step / 20f)).ToArray();
                if (player.All<PlayerActor>().Any(seat => tail.Any(point => IsNear(point, seat.Rect.WorldCorners))))
                    yield return $"The bubble of {key} hangs on a player who doesn't speak";
            }
            (min, max) = (overlay.Rect.ToLocal(min), overlay.Rect.ToLocal(max));
            if (overlay.Subjects.Any(subject => Vector2.Min(max, subject.Max) - Vector2.Max(min, subject.Min) is { X: > 0, Y: > 0 }))
                yield return $"The bubble of {key} covers what it speaks of";
        }

        static bool IsNear(Vector2 point, Quad area) => Vector2.Distance(point, Vector2.Clamp(point, area.Min, area.Max)) < 40;

        IEnumerable<Vector2> Elsewhere()
        {
            const int columns = 6, rows = 4;
            const float nearHand = 150;
            var (room, tip) = (player.Engine.Screen.Size, player.Overlay.Hand.Tip);
            return Enumerable.Range(0, columns * rows)
                .Select(i => room * new Vector2((i % columns + 0.5f) / columns, (i / columns + 0.5f) / rows))
                .Where(place => !((place - tip)?.Length() < nearHand));
        }
    }
}
