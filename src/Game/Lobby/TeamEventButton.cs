using Tarvo.Game.Teams;

namespace Tarvo.Game.Lobby;

/// <summary>The lobby's way to a team event, with the time that it still runs or the level that it takes.</summary>
sealed class TeamEventButton(TeamEventType type) : BaseTarvoMonoBehaviour
{
    TimedEventItem countdown = null!;
    LevelBarrierItem barrier = null!;

    protected override Part[] Build()
    {
        Label time = Note("", 20), level = Note("", 20);
        countdown = Object.Add(new TimedEventItem(time) { LongTimes = LongTimes.Short });
        barrier = Object.Add(new LevelBarrierItem
        {
            LocalizationKey = "LOBBY.FROM_LEVEL",
            LockedText = level,
            LockedItems = [level],
            UnlockedItems = [time],
        });
        var content = Row(
            Panel(type == TeamEventType.Battle ? Awards.TeamCup : ChestArt.Closed(2)).Sized(42, 42),
            Column(Title(T($"LOBBY.TEAM_{type}".ToUpperInvariant()), 20), time, level).Grow()
        ).Gaps(7, new Padding(9, 0, 2, 0)).Fill();
        var button = Button(Plates.Quiet, $"Team{type}ButtonContainer", content).Fill();
        return [button.OnClick(() => MenuManager.NavigateTo(Menus.TeamEvents, type))];
    }

    protected override void OnEnable()
    {
        Listen(TeamChannels.OnTeamConfigReceived, UpdateTeamItems);
        UpdateTeamItems();
    }

    void UpdateTeamItems()
    {
        barrier.UpdateItem(Account.TeamConfig.MinAvailableLevel);
        countdown.StartCountDown(Account.TeamConfig.CupRemainingTime);
    }
}
