namespace Tarvo.Game.Teams.Screens;

/// <summary>A page of the team events. It asks the server each time it is shown, and when the player's team changes.</summary>
abstract class BaseTeamEventsTabItem : UITabItem
{
    protected StatusView Status { get; private set; } = null!;

    protected static TeamConfigViewModel TeamConfig => Account.TeamConfig;

    protected abstract void UpdateList();

    protected override void OnShow()
    {
        Listen(TeamChannels.OnTeamConfigReceived, UpdateList);
        this.ListenToVariables(UpdateList, UserVariableNames.TEAM_OBJECT);
        UpdateList();
    }

    protected StatusView Fetched(Part content, Part empty)
    {
        Status = WithStatus(content, empty).Fill();
        Status.Retried += UpdateList;
        return Status;
    }
}
