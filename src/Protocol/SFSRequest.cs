namespace Tarvo.Protocol;

/// <summary>Something that the client asks of the server.</summary>
public abstract record SFSRequest
{
    SFSRequest() { }

    public sealed record Login(string UserName, string Password, string Zone, SFSObject? Parameters = null) : SFSRequest;

    /// <param name="Room">The room that it is about; none for the whole zone.</param>
    public sealed record Extension(string Command, SFSObject? Parameters = null, SFSRoom? Room = null) : SFSRequest;

    /// <summary>To everybody in the room that the own user entered last.</summary>
    public sealed record PublicMessage(string Text) : SFSRequest;

    /// <summary>For the own buddies; the answer is "buddyListInit".</summary>
    public sealed record BuddyList : SFSRequest;

    /// <summary>The answer, "pingPong", tells the time that it took.</summary>
    public sealed record Ping : SFSRequest;
}
