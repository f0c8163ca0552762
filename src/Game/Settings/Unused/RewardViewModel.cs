/*
 * Reads a level and the amount it pays from a server object.
 */
namespace Tarvo.Game.Settings.Unused;

/// <summary>What a level pays.</summary>
public sealed class RewardViewModel(SFSObject o) : ServerResponse
{
    public readonly int RewardAmount = o.Int("reward");
    public readonly int Level = o.Int("level");
}
