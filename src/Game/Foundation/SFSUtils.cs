namespace Tarvo.Game.Foundation;

public static class SFSUtils
{
    /// <summary>A model for each object of the array. What is no object throws.</summary>
    public static M[] GetArray<M>(SFSArray sfsArray, Func<SFSObject, M> del) => [.. sfsArray.Objects.Select(del)];

    public static SFSArray GetSFSArray(List<List<int>> ids)
    {
        var array = new SFSArray();
        foreach (var inner in ids) array.AddInts([.. inner]);
        return array;
    }

    public static List<List<int>> GetTwoDimensionalIntList(SFSArray sfsArray) =>
        [.. sfsArray.Select(value => value.Copy<int>(SFSType.Ints)!.ToList())];
}
