using Tarvo.Game.Lobby;
using Tarvo.Game.Tables.Chat;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Seats;

/// <summary>A seat at a card or tile table: who sits there, whose turn it is, and what the round has brought so far.</summary>
public partial class PlayerActor : PlayerBase
{
    /// <summary>The share of a turn, at its end, in which the clock is heard.</summary>
    const double TickingShare = 0.25;

    /// <summary>The seconds at the end of a turn in which it ticks twice as fast.</summary>
    const double HurriedSeconds = 3;

    static readonly Color departed = new(0.5f, 0.5f, 0.5f);

    Routine? delayedTimer;
    Words name;

    public bool IsItMe => PlayerId == GameManager.CurrentGame?.Config.MyPlayerId;
    public PlayerColor Color { get; private set; } = PlayerColor.EmptySeatColor;

    /// <summary>Whether the player that the seat shows is still at the table.</summary>
    public bool IsHere { get; private set; }

    /// <summary>Whether it shows somebody who has gone in mid-game.</summary>
    public bool IsAway => IsRealPlayer && !IsHere;

    public override SFSUser? PlayerProp
    {
        set
        {
            // A player who leaves in mid-game stays on screen, so that the scores keep their names.
            var hasLeft = value == null && IsRealPlayer && GameHUD.CurrentGameStatus != GameHUD.GAME_STATES.START;
            if (!hasLeft)
            {
                var isKnown = value != null && value.Name == User?.Name;
                User = value;
                if (!isKnown) ShowPlayer();
                // A bubble of the player who sat here before would seem to be said by this one.
                if (!isKnown && value != null) PublicChatItem.Hide();
            }
            ShowPresence(isHere: value != null);
        }
    }

    /// <summary>Covers face and name while the table is still filling.</summary>
    public bool HideProfile
    {
        get => cover.Object.ActiveSelf;
        set
        {
            cover.Object.SetActive(value);
            Photo.Object.SetActive(!value);
            badge.Object.SetActive(!value);
            nameText.Words = ShownName;
            ShowDetails();
        }
    }

    /// <summary>The name, or what stands for it while the profile is hidden.</summary>
    public Words ShownName => HideProfile ? T("SEAT.HIDDEN") : name;

    public bool IsInTurn
    {
        get => halo.Object.ActiveSelf;
        set
        {
            halo.Object.SetActive(value);
            plate.Sprite = value ? Plates.BestRow : SeatPlates.Name;
        }
    }

    public bool CanKickable { set => kick.Object.SetActive(value); }
    public bool RoomCreator { set => creatorMark.Object.SetActive(value); }
    public bool DealerStatus { get => dealerMark.Object.ActiveSelf; set => dealerMark.Object.SetActive(value); }
    public bool TrumperStatus { get => trumperMark.Object.ActiveSelf; set => trumperMark.Object.SetActive(value); }

    static bool IsOnline => GameManager.GameStatus == GAME_STATUSES.ONLINE;
    bool IsSearching => IsOnline && !IsRealPlayer && GameHUD.CurrentGameStatus == GameHUD.GAME_STATES.START;

    /// <summary>Shows somebody who isn't at the table, but may come back to this seat.</summary>
    public void ShowAbsentee(SFSUser user)
    {
        PlayerProp = user;
        ShowPresence(isHere: false);
    }

    public void SetColor(PlayerColor color)
    {
        Color = color;
        Photo.Ring.Ring = cover.Ring = (IsSearching ? PlayerColor.EmptySeatColor : color).Color;
    }

    /// <summary>Runs the ring down from what is left of a turn. All three are milliseconds.</summary>
    public void StartTime(int countdownTime, int totalTime, int delayTime)
    {
        StopRoutine(delayedTimer);
        delayedTimer = StartRoutine(RunTimer(countdownTime, totalTime, delayTime));
        // Only a player who can move hears the clock, not one whose open hand is played by the partner.
        if (GameManager.CurrentGame is { CurrentAvailableMoves: not null })
            StartClock((delayTime + countdownTime) / 1000.0, totalTime / 1000.0);
    }

    public void StopTime()
    {
        StopRoutine(delayedTimer);
        Photo.Ring.EndTurn();
        StopClock();
    }

    /// <summary>Forgets the round.</summary>
    public virtual void ResetPlayer()
    {
        TrumperStatus = DealerStatus = IsBidBlindNill = false;
        ClearBids();
        StopTime();
        PlayerCanvasStatus(true, 0);
    }

    /// <summary>Fades the whole seat in or out, in half of the time given.</summary>
    public void PlayerCanvasStatus(bool status, float animTime)
    {
        if (!status) GameManager.PublicChatController?.KeepInSight(this);
        Tween.KillAll(body);
        body.FadeTo(status ? 1 : 0, animTime / 2);
        body.Interactable = body.BlocksHits = status;
    }

    /// <summary>Fills the second line of the plate with what is known of the player.</summary>
    protected virtual void ShowDetails() { }

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(TableChannels.OnFinishGame, StopTime);
        Listen(TableChannels.OnPrepareGameRoom, ResetRewardPlacement);
        Listen<Action>(it => Localization.OnLanguageCodeChangeEvent += it, it => Localization.OnLanguageCodeChangeEvent -= it, ShowDetails);
        ListenForGiftNews();
        ResetPlayer();
    }

    protected override void OnDisable()
    {
        if (GameManager.IsApplicationQuit) return;
        StopTime();
        base.OnDisable();
    }

    protected override void OnUserVariablesUpdate(UserVariableUpdateViewModel e)
    {
        var changed = e.ChangedVars;
        if (changed.Contains(UserVariableNames.PROFILE_PHOTO) || changed.Contains(UserVariableNames.DISPLAY_BADGE_ID)
            || e.IsMembershipFeatureUpdated) ShowPhoto();
        ShowDetails();
    }

    /// <summary>Whoever leaves for good loses the pot, so a seat shows it only while its player is there.</summary>
    void ShowPresence(bool isHere)
    {
        IsHere = isHere;
        Photo.SetImageColor(IsAway ? departed : Palette.Text);
        foreach (var place in rewardPlacements) place.Object.SetActive(!IsAway);
        ShowGiftButton();
    }

    void ShowPlayer()
    {
        name = UserParser?.Name ?? (IsItMe ? T("ME_TEXT") : IsSearching ? T("GAMETABLE.SEARCHING") : $"Bot #{PlayerId}");
        PlayerName = $"{name}";
        nameText.Words = ShownName;
        ShowPhoto();
        ShowDetails();
    }

    void ShowPhoto()
    {
        // A lesson must not be left through a profile.
        if (UserParser is { } user)
            Photo.SetArgs(user.ProfilePhoto, GameManager.IsInLesson ? null : user.DbId, user.DisplayBadge);
        else if (IsSearching) Photo.SetArgs("RESOURCE_Avatars/ProfileSearching");
        else if (IsOnline) Photo.SetArgs(GameManager.OnlineGameSettings?.GetBotImage(PlayerId));
        else Photo.SetArgs(IsItMe ? "RESOURCE_Avatars/Default" : $"RESOURCE_Avatars/bot{PlayerId}");
    }

    static float QuietTime(int countdownTime, int totalTime) => (float)Math.Max(0, countdownTime - TickingShare * totalTime);

    IEnumerator<Wait> RunTimer(int countdownTime, int totalTime, int delayTime)
    {
        if (delayTime > 0) yield return Wait.RealSeconds(delayTime / 1000.0);
        Photo.Ring.StartTurn(totalTime / 1000.0, countdownTime / 1000.0);
        var quietTime = QuietTime(countdownTime, totalTime);
        yield return Wait.RealSeconds(quietTime / 1000);
        GameManager.CurrentGame?.CallPlayer(); // the player may have turned to another window since the turn began
        yield return Wait.RealSeconds((countdownTime - quietTime) / 1000);
        // Without a connection no message ends the turn.
        StopClock();
    }

    /// <summary>The second clock ticks between the ticks of the first, so both start a number of half seconds before the end.</summary>
    static void StartClock(double left, double total)
    {
        var heard = Math.Floor(2 * Math.Min(left, TickingShare * total)) / 2;
        AudioManager.Play(SOUNDS.TIMER, (float)(left - heard));
        AudioManager.Play(SOUNDS.LAST_SECONDS, (float)(left - Math.Min(heard, HurriedSeconds)));
    }

    static void StopClock()
    {
        AudioManager.Stop(SOUNDS.TIMER);
        AudioManager.Stop(SOUNDS.LAST_SECONDS);
    }

    void OnKickPlayerBtnClicked()
    {
        if (UserParser is not { } user) throw new InvalidOperationException("You can not kick user, because it is null");
        kicking.Begin();
        new KickUserInGameRequest(user.DbId).Send();
    }
}
