using Tarvo.Engine.Sound;
using static Tarvo.Game.Sounds.SOUNDS;
using Sound = Tarvo.Game.Sounds.AudioManager.Sound;

namespace Tarvo.Game.Sounds;

/// <summary>Which clip each id plays, and how.</summary>
static class SoundTable
{
    public static readonly IReadOnlyDictionary<SOUNDS, Sound> Rows = new[]
    {
        Short(BUTTON_CLICK, InterfaceSounds.Click),
        Short(TAB_CHANGE, InterfaceSounds.Tab),
        Short(SLIDER, InterfaceSounds.Notch),
        Varied(TOOLTIP, InterfaceSounds.Tooltip),
        Varied(BUBBLE, InterfaceSounds.Bubble),
        Varied(POP_PITCH, InterfaceSounds.Pop),
        Varied(GAME_POPOVER, InterfaceSounds.Whoosh),
        Short(LIGHT_BOX, InterfaceSounds.Opening),
        Short(NOTIFICATION_BAR, InterfaceSounds.Toast) with { IsCall = true },
        Short(ACCEPT, InterfaceSounds.Accept),
        Short(REJECT, InterfaceSounds.Reject),
        Short(BET_INCREASE, InterfaceSounds.Raise),
        Short(BET_DECREASE, InterfaceSounds.Lower),
        Short(BET_FAIL, InterfaceSounds.Refuse),
        Short(SWEAR_WORD, InterfaceSounds.Warning),
        Short(LEADERBOARD_PROFILES, InterfaceSounds.Rows),
        Short(LEADERBOARD_PODIUM, InterfaceSounds.Podium),
        Short(LOGE_SUPER_INVITE, InterfaceSounds.Shout),
        Long(CHALLENGE, InterfaceSounds.Call) with { IsCall = true },

        Varied(PLAYING_CARD, TableSounds.Cards[0]) with { IsOneShot = false, Takes = TableSounds.Cards[1..] },
        Varied(TRICK_TAKEN, TableSounds.Sweep),
        Varied(DISCARD_TILE, TableSounds.Tiles[0]) with { IsOneShot = false, Takes = TableSounds.Tiles[1..] },
        Varied(CARD_SPLITTING, TableSounds.Shuffle),
        Varied(PISTI_DEAL, TableSounds.Deal),
        Varied(OKEY_DEAL, TableSounds.Stir),
        Varied(TILE_MOVED, TableSounds.TileOnRack),
        Short(MY_ENTER_ROOM, TableSounds.Enter),
        Short(MY_LEAVE_ROOM, TableSounds.Leave),
        Short(MY_TURN, TableSounds.MyTurn) with { IsCall = true },
        Short(BID_CLICK, TableSounds.Bid),
        Short(TRUMP_SELECTED, TableSounds.Trump),
        Short(TRUMP_BROKEN, TableSounds.TrumpBroken),
        Endless(TIMER, TableSounds.Clock) with { IsCall = true },
        Endless(LAST_SECONDS, TableSounds.HurriedClock) with { IsCall = true },

        Long(WIN, RewardSounds.Win),
        Long(LOSE, RewardSounds.Lose),
        Long(LEVEL_UP, RewardSounds.LevelUp),
        Long(JACKPOT_BROKEN, RewardSounds.Jackpot),
        Long(KNOCKOUT_GRAND_PRIZE, RewardSounds.GrandPrize),
        Long(KNOCKOUT_STAGE_UP, RewardSounds.StageUp),
        Endless(KNOCKOUT_MATCHING, RewardSounds.Searching),
        Short(KNOCKOUT_MATCHED, RewardSounds.Matched),
        Short(EXCHANGE_SUCCESSFUL, RewardSounds.Purchase),
        Short(CHIP_CLAIM, RewardSounds.Chips),
        Short(TM_CLAIM, RewardSounds.Gems),
        Short(FEATURE_CLAIM, RewardSounds.Feature),
        Varied(BALANCE_UPDATE, RewardSounds.Balance),
        Long(UNLOCK, RewardSounds.Unlock),
        Long(SOFT_CHIMES, RewardSounds.SoftChimes),
        Long(MEDIUM_CHIMES, RewardSounds.Chimes),
        Long(BONUS_COIN, RewardSounds.Coin),
        Long(LARGE_CHEST_OPEN, RewardSounds.Chest),
        Long(CHIPS_EXPLODE, RewardSounds.Shower),
        Long(FIREWORK, RewardSounds.Firework) with { Variation = 0.1f },

        Long(WHEEL_SPIN, MiniGameSounds.Wheel),
        Long(WHEEL_WIN, MiniGameSounds.Win),
        Varied(MG_SW_SCRATCH, MiniGameSounds.Scratch) with { IsOneShot = false },
        Short(MG_SW_WIN, MiniGameSounds.SmallWin),
        Short(MG_SW_LOSE, MiniGameSounds.NoLuck),
        Endless(MG_SM_SPIN_LOOP, MiniGameSounds.Reels),
        Short(MG_SM_STOP_1, MiniGameSounds.ReelStops[0]),
        Short(MG_SM_STOP_2, MiniGameSounds.ReelStops[1]),
        Short(MG_SM_STOP_3, MiniGameSounds.ReelStops[2]),
        Short(MG_SM_LOSE, MiniGameSounds.ReelsMiss),
        Long(MG_SM_WIN_X25, MiniGameSounds.Win),
        Long(MG_SM_WIN_X50, MiniGameSounds.BigWin),
        Endless(MG_DC_ROLL, MiniGameSounds.Dice),
        Endless(MG_AV_GLIDE, MiniGameSounds.Engine),
        Long(MG_AV_FLEW_AWAY, MiniGameSounds.FlyAway),
        Varied(MG_HR_MY_BEY, TableSounds.Chip),
        Varied(MG_HR_OTHER_BET, TableSounds.FarChip),
        Long(MG_HR_LAST_CALL, MiniGameSounds.LastCall),
        Short(MG_HR_GATES_OPEN, MiniGameSounds.Gates),
        Endless(MG_HR_HORSES_RUNNING, MiniGameSounds.Gallop),
        Short(MG_HR_PHOTO_FINISH, MiniGameSounds.Shutter),
        Long(MG_HR_CLAPPING, MiniGameSounds.Clapping),
        Long(MG_HR_WINNING, MiniGameSounds.RaceWon),
    }.ToDictionary(sound => sound.Name);

    static Sound Short(SOUNDS name, SoundClip clip) => new(name, clip);

    /// <summary>For noises. Notes keep their pitch, or they would be out of tune.</summary>
    static Sound Varied(SOUNDS name, SoundClip clip) => new(name, clip, Variation: 0.06f);

    static Sound Long(SOUNDS name, SoundClip clip) => new(name, clip, IsOneShot: false);

    static Sound Endless(SOUNDS name, SoundClip clip) => new(name, clip, IsOneShot: false, IsLoop: true);
}
