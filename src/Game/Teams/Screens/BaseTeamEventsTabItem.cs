using Tarvo.Game.Settings;

namespace Tarvo.Game.Teams.Screens;

/// <summary>A page of the team events. It asks the server when it is shown or the player's team changes, and then follows the cups.</summary>
abstract class BaseTeamEventsTabItem(FeatureName feature) : UITabItem
{
    protected StatusView Status { get; private set; } = null!;

    protected static TeamConfigViewModel TeamConfig => Account.TeamConfig;

    /// <summary>The screen's padlock says which level is missing.</summary>
    bool IsLocked => FeatureParameters.GetParameters(feature)?.RequiredLevel > Account.Level;

    protected abstract void ShowList();

    protected abstract void Ask();

    protected override void OnShow()
    {
        Listen(TeamChannels.OnTeamConfigReceived, UpdateList);
        this.ListenToVariables(UpdateList, UserVariableNames.TEAM_OBJECT);
        AskRegularly(() =>
        {
            if (Status.State is StatusView.States.Content or StatusView.States.Empty) Ask();
        });
        UpdateList();
    }

    protected void UpdateList()
    {
        if (!IsLocked) ShowList();
    }

    protected StatusView Fetched(Part content, Part empty)
    {
        Status = WithStatus(content, empty).Fill();
        Status.Retried += UpdateList;
        return Status;
    }
}
