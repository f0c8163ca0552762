namespace Tarvo.Game.Server.Rooms;

/// <summary>The way to the next level. Two of the same amounts are equal.</summary>
/// <param name="CurrentExperience">Gathered since the last level.</param>
public readonly record struct ExperienceModel(long CurrentExperience, long RequiredExperience)
{
    public ExperienceModel(SFSObject o) : this(o.Long("current_experience", 0), o.Long("required_experience", 0)) { }

    /// <summary>How much of the way is done, from 0 to 1.</summary>
    public float FillAmount => RequiredExperience == 0 ? 0 : (float)CurrentExperience / RequiredExperience;
}
