namespace Tarvo.LocalServer;

/// <summary>Logs what clients do wrong, report or answer, but only so much that none of them can fill the disk.</summary>
sealed class ClientLog : Feature
{
    const int MostInAMinute = 60;

    int count;

    public void Log(string text) => Write(text, Server.Options.Log);

    public void Note(string text) => Write(text, Server.Options.Note);

    void Write(string text, Action<string> write)
    {
        if (count == 0) Clock.After(60, EndMinute);
        if (++count <= MostInAMinute) write(text);
    }

    void EndMinute()
    {
        if (count > MostInAMinute) Server.Options.Log($"{count - MostInAMinute} more lines about clients were left out");
        count = 0;
    }
}
