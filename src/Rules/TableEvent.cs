using Tarvo.Protocol;

namespace Tarvo.Rules;

/// <summary>A message of the table. Its parameters are its own: they never change after the event.</summary>
public readonly record struct TableEvent(string Command, SFSObject Parameters, Audience Audience)
{
    public static TableEvent ToAll(string command, SFSObject parameters) => new(command, parameters, Audience.Everybody);
    public static TableEvent To(int seat, string command, SFSObject parameters) => new(command, parameters, Audience.Only(seat));
}

/// <summary>Who gets a message: a bit for each seat, and bit 0 for the spectators.</summary>
public readonly record struct Audience(int Seats)
{
    public static Audience Everybody => new(~0);
    public static Audience Only(int seat) => new(1 << seat);
    public static Audience AllBut(int seat) => new(~(1 << seat));

    public bool Has(int seat) => (Seats >> seat & 1) != 0;
}
