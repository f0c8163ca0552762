namespace Tarvo.Game.Tables.Chat.Screens;

/// <summary>The spectators, above the log. Without anybody it takes no room.</summary>
public sealed class Spectators : View
{
    const float Height = 64;

    RowLayout strip = null!, people = null!;

    protected override Part[] Build() =>
    [
        strip = Row(Icon(Icons.Eye, Palette.SecondText).Sized(36, 36), ScrollSideways(people = Row().Gaps(24)).Sized(height: Height).Grow())
            .Gaps(16, new Padding(12, 0, 0, 0)).Fill(),
    ];

    protected override void OnEnable()
    {
        Listen(ServerChannels.OnUserEnterRoom, UpdateSpectators);
        Listen(ServerChannels.OnUserExitRoom, UpdateSpectators);
        Listen(ServerChannels.OnSpectatorToPlayer, UpdateSpectators);
        Listen(ServerChannels.OnUserVariablesUpdate, update =>
        {
            if (update.ChangedVars.Contains(UserVariableNames.PROFILE_PHOTO)) UpdateSpectators();
        });
        UpdateSpectators();
    }

    static RowLayout SpectatorItem(SFSUser user)
    {
        var photo = Avatar().Sized(52, 52);
        photo.SetArgs(user);
        return Row(photo, Label(new UserParser(user).Name, 24).Cuttable().AtMost(200)).Gaps(10);
    }

    void UpdateSpectators()
    {
        var spectators = RoomParser.MyCurrentRoomSpectatorList;
        people.Refill(spectators.Select(SpectatorItem));
        strip.Object.SetActive(spectators.Count > 0);
        this.Sized(height: spectators.Count > 0 ? Height : 0);
    }
}
