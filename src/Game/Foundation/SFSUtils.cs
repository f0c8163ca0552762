namespace Tarvo.Game.Foundation;

public static class SFSUtils
{
    /// <summary>A model for each object of the array. What is no object throws.</summary>
    public static M[] GetArray<M>(SFSArray sfsArray, Func<SFSObject, M> del) => [.. sfsArray.Objects.Select(del)];

    public static SFSArray GetSFSArray(List<List<int>> ids) => ids.Select(inner => inner.ToArray()).ToSFSArray();

    public static List<List<int>> GetTwoDimensionalIntList(SFSArray sfsArray) => [.. sfsArray.IntLists.Select(inner => inner.ToList())];
}
