namespace Tarvo.Game.Teams.Screens;

/// <summary>A page of the team events. It asks the server when it is shown or the player's team changes, and then follows the cups.</summary>
abstract class BaseTeamEventsTabItem : UITabItem
{
    protected StatusView Status { get; private set; } = null!;

    protected static TeamConfigViewModel TeamConfig => Account.TeamConfig;

    protected abstract void UpdateList();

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

    protected StatusView Fetched(Part content, Part empty)
    {
        Status = WithStatus(content, empty).Fill();
        Status.Retried += UpdateList;
        return Status;
    }
}
