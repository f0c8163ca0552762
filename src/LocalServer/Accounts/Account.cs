namespace Tarvo.LocalServer.Accounts;

/// <summary>Name, level and wealth of a player.</summary>
sealed class Account : Feature<StartingProfile>
{
    /// <summary>The number by which clients know this game among its siblings.</summary>
    const int AppId = 5;

    public const int LongestName = 25;
    const string DefaultPhoto = "RESOURCE_Avatars/Default";

    public Account() => On(EMPTY_REQUEST, (_, _) => { }); // says only that somebody is there

    /// <summary>Told when somebody has got an account, before the first sign-in is answered.</summary>
    public event Action<Player>? Created;

    public void Welcome(Player player, string language)
    {
        var profile = player.Profile;
        (profile.Level, profile.Chips, profile.Money) = Numbers;
        profile.Joined = Clock.EpochMs;
        profile.Name = $"{Phrases.Of(language).Guest} {player.Id}";
        profile.Photo = DefaultPhoto;
        Created?.Invoke(player);
    }

    /// <summary>False for what is no name, or too long to be shown.</summary>
    public bool Rename(Player player, string name)
    {
        name = Writing.Clean(name);
        if (name.Length is 0 or > LongestName) return false;
        player.Profile.Name = name;
        PushLooks(player);
        return true;
    }

    /// <summary>Takes what a service knows of the player in place of what every guest has.</summary>
    public void Introduce(Player player, ServiceUser user)
    {
        var profile = player.Profile;
        if (profile.Photo == DefaultPhoto && user.Photo != "") profile.Photo = user.Photo;
        if (profile.Name.EndsWith($" {player.Id}", StringComparison.Ordinal)) Rename(player, user.Name);
        PushLooks(player);
    }

    /// <summary>Shows a new name or photo to everybody who sees the player, also in a friend request.</summary>
    public void PushLooks(Player player)
    {
        Push(player);
        Server.Get<FriendRequests>().Update(player);
    }

    protected override void Check() => DemandFactor(Numbers.Level, "level"); // many rewards grow with it

    /// <summary>Tells of a mute now and when it ends: some chats of the client stay closed until they hear of the end.</summary>
    public void TellMute(Player player)
    {
        Push(player);
        Clock.After(Clock.Until(player.Profile.MutedUntil) / 1000.0 + 1, () => Push(player));
    }

    protected internal override IEnumerable<SFSVariable> SharedVariables(Player player)
    {
        var profile = player.Profile;
        return
        [
            new(UserVariableNames.DB_ID, player.Id),
            new(UserVariableNames.NAME, profile.Name),
            new(UserVariableNames.PROFILE_PHOTO, profile.Photo),
            new(UserVariableNames.LEVEL, profile.Level),
            new(UserVariableNames.DISPLAY_BADGE_ID, Badges.Of(player)),
            Chips(profile),
        ];
    }

    public static SFSVariable Chips(Profile profile) => new(UserVariableNames.COIN, (double)profile.Chips);

    /// <summary>Unlike the chips it is nobody else's business.</summary>
    public static SFSVariable Money(Profile profile) => new(UserVariableNames.TARVO_MONEY, (double)profile.Money);

    public static SFSVariable ChipsForBuddies(Profile profile) => new("$" + BuddyVariableNames.COIN, (double)profile.Chips);

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player) =>
    [
        Money(player.Profile),
        new(UserVariableNames.MUTED, (double)Clock.Until(player.Profile.MutedUntil)),
    ];

    protected internal override IEnumerable<SFSVariable> BuddyVariables(Player player)
    {
        var profile = player.Profile;
        return
        [
            new("$" + BuddyVariableNames.DB_ID, player.Id),
            new("$" + BuddyVariableNames.NAME, profile.Name),
            new(BuddyVariableNames.PROFILE_PHOTO, profile.Photo),
            new("$" + BuddyVariableNames.LEVEL, profile.Level),
            new(BuddyVariableNames.DISPLAY_BADGE_ID, Badges.Of(player)),
            new(BuddyVariableNames.IN_GAME_APP, AppId),
            ChipsForBuddies(profile),
            // Lists are in this order: it must not change with each look at somebody who is here.
            new("$" + BuddyVariableNames.LAST_SEEN, (double)(player.IsOnline ? player.OnlineSince : profile.LastSeen)),
        ];
    }

    protected internal override void SignedIn(Player player)
    {
        if (player.IsMuted) TellMute(player);
    }

    protected internal override void SignedOut(Player player) => player.Profile.LastSeen = Clock.EpochMs;
}

/// <summary>What a newcomer starts with.</summary>
sealed record StartingProfile(int Level, long Chips, long Money);
