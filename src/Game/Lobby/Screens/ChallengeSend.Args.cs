using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Lobby.Screens;

partial class ChallengeSend
{
    public enum TABS { ONLINES, BUDDY, TEAM }

    /// <param name="Place">The seat that is offered.</param>
    /// <param name="IsForTutorial">Shows made-up people instead of asking the server.</param>
    public sealed record Args(int Place, bool IsForTutorial)
    {
        public Args(int place) : this(place, TutorialController.IsTutorialShowing) { }
    }
}
