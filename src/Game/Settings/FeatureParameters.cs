namespace Tarvo.Game.Settings;

/// <summary>Features that open at a level or for some time.</summary>
public enum FeatureName { None, TeamBattle, TeamChest, SpecialLeaderboard, CupStorm }

/// <summary>What holds when several parameters of a feature match.</summary>
public enum FeatureParameterCombineMethod { Max, Min }

/// <summary>Until when and from which level on a feature is open.</summary>
/// <param name="FinishTime">By the server's clock.</param>
public sealed record FeatureParameters(long FinishTime, int RequiredLevel)
{
    public FeatureParameters(SFSObject o) : this(o.Long("ft"), o.Int("rl")) { }

    public static FeatureParameters? GetParameters(params FeatureName[] featureNames) =>
        GetParameters(FeatureParameterCombineMethod.Max, featureNames);

    /// <summary>What the settings say of these features together; none when they say nothing.</summary>
    public static FeatureParameters? GetParameters(FeatureParameterCombineMethod combineMethod, params FeatureName[] featureNames)
    {
        var known = GameManager.OnlineGameSettings?.FeatureQualifications ?? [];
        List<FeatureParameters> found = [.. featureNames.Where(known.ContainsKey).Select(name => known[name])];
        if (found.Count == 0) return null;
        return combineMethod == FeatureParameterCombineMethod.Max ? Maximize(found) : Minimize(found);
    }

    public static FeatureParameters Maximize(IReadOnlyCollection<FeatureParameters> all) =>
        new(all.Max(it => it.FinishTime), all.Max(it => it.RequiredLevel));

    public static FeatureParameters Minimize(IReadOnlyCollection<FeatureParameters> all) =>
        new(all.Min(it => it.FinishTime), all.Min(it => it.RequiredLevel));
}
