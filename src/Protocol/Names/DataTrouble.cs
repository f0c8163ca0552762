namespace Tarvo.Protocol.Names;

/// <summary>What our own server tells a player about the file in which it keeps the accounts.</summary>
public enum DataTrouble
{
    None = 0,

    /// <summary>The file was damaged and is set aside.</summary>
    StartedAfresh = 1,

    /// <summary>Nothing is saved; mostly another window of the game has the file.</summary>
    FileUnavailable = 2,

    /// <summary>Nothing is saved until the disk takes it again.</summary>
    CannotWrite = 3,

    /// <summary>Nothing is saved: only a newer version of the game can use the file.</summary>
    NewerVersion = 4,

    /// <summary>The file was damaged and is set aside; its copy from an earlier start took its place.</summary>
    WentBack = 5,
}
