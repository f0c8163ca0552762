namespace Tarvo.Protocol;

/// <summary>A named value that the server keeps on a user, a room or a buddy.</summary>
/// <param name="Type">What the server declares. The value may differ: large whole numbers come as an INT that holds a double.</param>
public sealed record SFSVariable(string Name, SFSVariableType Type, SFSValue Value)
{
    public SFSVariable(string name, bool value) : this(name, SFSVariableType.BOOL, SFSValue.Of(value)) { }
    public SFSVariable(string name, int value) : this(name, SFSVariableType.INT, SFSValue.Of(value)) { }
    public SFSVariable(string name, double value) : this(name, SFSVariableType.DOUBLE, SFSValue.Of(value)) { }
    public SFSVariable(string name, string value) : this(name, SFSVariableType.STRING, SFSValue.Of(SFSType.Text, value)) { }
    public SFSVariable(string name, SFSObject value) : this(name, SFSVariableType.OBJECT, SFSValue.Of(SFSType.Object, value)) { }
    public SFSVariable(string name, SFSArray value) : this(name, SFSVariableType.ARRAY, SFSValue.Of(SFSType.Array, value)) { }

    /// <summary>A variable without a value: sending it takes the variable away.</summary>
    public static SFSVariable None(string name) => new(name, SFSVariableType.NULL, SFSValue.Null);
}
