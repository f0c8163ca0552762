namespace Tarvo.Game.Sounds;

/// <summary>Which clip each id plays, and how.</summary>
static class SoundTable
{
    static readonly SOUNDS[] loops =
        [SOUNDS.TIMER, SOUNDS.KNOCKOUT_MATCHING, SOUNDS.MG_SW_SCRATCH, SOUNDS.MG_HR_HORSES_RUNNING, SOUNDS.MG_SM_SPIN_LOOP, SOUNDS.MG_AV_GLIDE];

    public static readonly IReadOnlyDictionary<SOUNDS, AudioManager.Sound> Rows = Enum.GetValues<SOUNDS>().Where(id => id != SOUNDS.NONE)
        .ToDictionary(id => id, id => loops.Contains(id) ? new AudioManager.Sound(id, TableSounds.Clock, false, true) : new(id, InterfaceSounds.Click));
}
