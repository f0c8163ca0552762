using Tarvo.Game.Social;

namespace Tarvo.Game.Lobby;

/// <summary>The people whom the player may invite to the table.</summary>
public sealed class GetChallengeablePeopleRequest : AbstractSFSZoneRequest
{
    readonly int gameRoomId;
    readonly ChallengeType? type;

    GetChallengeablePeopleRequest() : base(ServerZoneCmds.GET_CHALLENGEABLE_PEOPLE) { }
    public GetChallengeablePeopleRequest(int gameRoomId) : this() => this.gameRoomId = gameRoomId;
    public GetChallengeablePeopleRequest(ChallengeType type) : this() => this.type = type;

    public override SFSObject Params
    {
        get
        {
            var o = new SFSObject().PutInt("gameRoomId", gameRoomId);
            return type is { } wanted ? o.PutInt("t", (int)wanted) : o;
        }
    }
}

/// <summary>Who can be invited. In public neither buddies, who have a list of their own, nor blocked players.</summary>
public sealed class SetChallengeablePeopleViewModel : ServerResponse
{
    public SetChallengeablePeopleViewModel(SFSObject o)
    {
        ChallengeType = (ChallengeType)o.Int("t");
        var isTeam = ChallengeType == ChallengeType.Team;
        Peoples = [.. o.ReadableObjects("people", person => new People(person, isTeam)).Where(person =>
            isTeam || (!KnownPlayers.BlockStatusOf(person.DbId).IsBlocked() && !BuddyVariableUtils.IsBuddy(person.DbId)))];
    }

    public ChallengeType ChallengeType { get; }
    public IReadOnlyList<People> Peoples { get; }

    public sealed class People
    {
        public People(SFSObject o, bool isTeamPerson)
        {
            DbId = o.Int("dbId");
            Chip = o.Long("chip");
            Level = o.Int("level");
            ProfilePhoto = o.Text("profilePhoto", "");
            Name = o.Text("name", "");
            DisplayBadge = o.ProfileBadge("bi");
            IsOnline = o.Bool("o", false);
            IsTeamPerson = isTeamPerson;
        }

        public People(TarvoBuddy buddy) : this(buddy.Name, buddy.DbId, buddy.Level, buddy.ProfilePhoto, buddy.Chip, buddy.IsOnline)
        {
            TarvoBuddyArg = buddy;
            DisplayBadge = buddy.DisplayBadge;
        }

        /// <summary>Somebody whom a lesson makes up.</summary>
        public People(string name, int dbId, int level, string profilePhoto, long chip, bool isOnline)
        {
            Name = name;
            DbId = dbId;
            Level = level;
            ProfilePhoto = profilePhoto;
            Chip = chip;
            IsOnline = isOnline;
        }

        public TarvoBuddy? TarvoBuddyArg { get; }
        public int DbId { get; }
        public long Chip { get; }
        public int Level { get; }
        public string ProfilePhoto { get; }
        public string Name { get; }
        public string? DisplayBadge { get; }
        public bool IsOnline { get; }
        public bool IsTeamPerson { get; }

        /// <summary>Has sat down somewhere since the server listed this person.</summary>
        public bool IsBusy { get; set; }
        public bool IsBuddy => TarvoBuddyArg is not null;
    }
}

/// <param name="place">The place at the player's table that is offered; 0 for any.</param>
public sealed class SendChallengeRequest(int dbId, int place, bool isTeamPerson) : AbstractSFSZoneRequest(ServerZoneCmds.SEND_CHALLENGE)
{
    public int DbId => dbId;
    public int Place => place;
    public bool IsTeamPerson => isTeamPerson;
    public override SFSObject Params => new SFSObject().PutInt("dbId", dbId).PutInt("place", place).PutBool("tc", isTeamPerson);
}

/// <summary>Calls everybody who may come.</summary>
public sealed class SuperChallengeRequest() : AbstractSFSZoneRequest(ServerZoneCmds.SUPER_CHALLENGE);

/// <summary>Somebody calls the player to a table. Not heard from blocked players, nor when the player wants no challenges.</summary>
public sealed class ReceiveChallengeViewModel(SFSObject o) : ServerResponse
{
    public readonly string UserName = o.Text("challenger", "");
    public readonly string UserPhoto = o.Text("challengerPhoto", "");
    public readonly string? UserBadge = o.ProfileBadge("bi");
    public readonly int GameRoomId = o.Int("gameRoomId");
    public readonly int ChallengerDbId = o.Int("challengerDbId");
    public readonly long PotReward = o.Long("prl", 0);
    public readonly int PotTrick = o.Int("jackpotWinTrickCount");
    public readonly GAME_TYPES GameType = (GAME_TYPES)o.Int("gameType");
    public readonly int BetAmount = o.Int("betAmount");
    public readonly bool IsPrivate = o.Bool("isPrivate");
    public readonly int FinishMax = o.Int("finishMax");
    public readonly int FinishMin = o.Int("finishMin");
    public readonly int Place = o.Int("place", 0);
    public readonly int UserLevel = o.Int("level", 1);
    public readonly GAME_FINISH_TYPE GameFinishType = (GAME_FINISH_TYPE)o.Int("finishType", 0);
    public readonly int RoundCount = o.Int("roundCount", 0);

    /// <summary>For a call into the room of a mini-game, which has none of a table's numbers.</summary>
    public readonly MiniGameTypes MiniGame = (MiniGameTypes)o.Int("miniGame", 0);

    public Words Game => MiniGame == MiniGameTypes.NONE ? T(GameType) : T($"LOBBY.MINI.{MiniGame}");

    /// <summary>By the engine's real time, in seconds.</summary>
    public readonly double ReceiveTime = GameEngine.Current.Time.Real;

    public override bool IsResponseBlocked => !UserAppSettings.Challenge || KnownPlayers.BlockStatusOf(ChallengerDbId).IsBlocked();
}

/// <summary>Somebody who called the player has left the table, or nobody else can come to play there.</summary>
public sealed class WithdrawChallengeViewModel(SFSObject o) : ServerResponse
{
    public readonly int ChallengerDbId = o.Int("challengerDbId");
}

public sealed class AcceptChallengeRequest(ReceiveChallengeViewModel challenge)
    : BaseOfGameRequest(ServerZoneCmds.ACCEPT_CHALLENGE, JoinPath.accept_challenge)
{
    public ReceiveChallengeViewModel ReceivedChallenge => challenge;

    public override SFSObject Params => new SFSObject()
        .PutInt("gameRoomId", challenge.GameRoomId)
        .PutInt("challengerDbId", challenge.ChallengerDbId)
        .PutInt("place", challenge.Place);
}

/// <summary>Takes the challenge off the screen. The challenger isn't told.</summary>
public sealed class RejectChallengeRequest(ReceiveChallengeViewModel challenge) : AbstractSFSZoneRequest(ServerZoneCmds.REJECT_CHALLENGE)
{
    public ReceiveChallengeViewModel Challenge => challenge;
    public override bool IsOfflineRequest => true;
}
