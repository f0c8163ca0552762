/*
 * Defines the scenes of the tutorials: the offer in the lobby, the way out of a guide, and one
 * scene for each text of each guide, numbered from 1, so the key at index 0 ends in "-1".
 */
namespace Tarvo.Harness.Scenes;

sealed class TutorialScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("TutorialOnboarding", player =>
        {
            // Offered before the player enters the lobby, where its Play button is pressed.
            player.World.OffersTutorials(TUTORIAL_TYPES.BIDDING);
            player.InLobby().Presses("BIDDING/Play").WaitsFor(Menus.TutorialOnboarding);
        }),
        new("Guide-exit", player => Guide.Of(TUTORIAL_TYPES.TURBO_TABLE).Meets(player).Presses("TutorialExit")),
        .. Guide.All.SelectMany(guide => guide.TextKeys.Select((key, step) =>
            new Scene($"Guide-{guide.Type}-{step + 1}", player => guide.Meets(player).FollowsTutorialTo(key))
            {
                Server = World.Reachable,
            })),
    ];
}
