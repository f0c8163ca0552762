namespace Tarvo.Game.Missions.Screens;

partial class MissionMenu
{
    static readonly EngineLocal<State> state = new(() => new());

    public enum MissionTab { DailyMissions, BeginnerMissions }

    /// <summary>Whether missions may send the player elsewhere. Not from a table, for instance: a game isn't left by accident.</summary>
    public static bool AllowMissionRedirection
    {
        get => state.Value.AllowMissionRedirection;
        set => state.Value.AllowMissionRedirection = value;
    }

    /// <param name="Tab">None for the one that was open last.</param>
    public sealed record Args(MissionTab? Tab, bool AllowMissionRedirection);

    sealed class State
    {
        public bool AllowMissionRedirection;
    }
}
