using Tarvo.Game.Settings;

namespace Tarvo.Game.Teams.Screens;

/// <summary>A page of the team events. It asks the server when it is shown or the player's team changes, and then follows the cups.</summary>
abstract class BaseTeamEventsTabItem(FeatureName feature) : UITabItem
{
    LevelBarrierItem gate = null!;

    protected StatusView Status { get; private set; } = null!;

    protected static TeamConfigViewModel TeamConfig => Account.TeamConfig;

    /// <summary>What stands here unless a padlock says which level is missing.</summary>
    protected abstract Component Page();

    protected abstract void ShowList();

    protected abstract void Ask();

    protected override Part[] Build() => [gate = LevelGate(Page(), feature).Fill()];

    protected override void OnShow()
    {
        Listen(TeamChannels.OnTeamConfigReceived, UpdateList);
        this.ListenToVariables(UpdateList, UserVariableNames.TEAM_OBJECT, UserVariableNames.LEVEL);
        AskRegularly(() =>
        {
            if (Status.State is StatusView.States.Content or StatusView.States.Empty) Ask();
        });
        UpdateList();
    }

    protected void UpdateList()
    {
        if (!gate.IsLocked) ShowList();
    }

    protected StatusView Fetched(Part content, Part empty)
    {
        Status = WithStatus(content, empty).Fill();
        Status.Retried += UpdateList;
        return Status;
    }
}
