using System.Runtime.CompilerServices;

namespace Tarvo.Game.Missions.Screens;

partial class MissionMenu
{
    static readonly EngineLocal<StrongBox<bool>> allowsRedirection = new(() => new());

    public enum MissionTab { DailyMissions, BeginnerMissions }

    /// <summary>Whether missions may send the player elsewhere. Not from a table, for instance: a game isn't left by accident.</summary>
    public static bool AllowMissionRedirection
    {
        get => allowsRedirection.Value.Value;
        set => allowsRedirection.Value.Value = value;
    }

    /// <param name="Tab">None for the one that was open last.</param>
    public sealed record Args(MissionTab? Tab, bool AllowMissionRedirection);
}
