using static Tarvo.Rules.GAME_TYPES;

namespace Tarvo.Harness.Scenes;

sealed class LessonScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        At("solo-bid", SOLO, "SOLO.3"),
        At("solo-trump", SOLO, "SOLO.5"),
        At("bidding-trump", BIDDING, "BIDDING.5"),
        At("bidding-card", BIDDING, "BIDDING.6"),
        At("discard-dig-in", DISCARD, "DISCARD.5"),
        new("Lesson-paired-teams", player => player.BeginsLesson(PAIRED).Presses("TutorialNext")),
        At("paired-ranks", PAIRED, "PAIRED.1"),
        At("paired-trick", PAIRED, "PAIRED.13"),
        At("okey101-take", OKEY_101, "VURI101.5"),
        At("okey101-pairs", OKEY_101, "VURI101.12"),
        At("okey101-finish", OKEY_101, "VURI101.19"),
        At("okey101-result", OKEY_101, "VURI101.20"),
        At("solo-result", SOLO, "SOLO.16"),
        new("GameTableMenu-lesson", player => player.BeginsLesson(SOLO).FollowsHand().Presses("SideMenu")),
        new("TutorialFinish", player => player.BeginsLesson(OKEY_101).FollowsTutorial()),
    ];

    static Scene At(string name, GAME_TYPES game, string text) =>
        new($"Lesson-{name}", player => player.BeginsLesson(game).FollowsTutorialTo($"TUTORIAL.{text}"));
}
