namespace Tarvo.Tests.Game.Lobby;

static class EconomyWorld
{
    /// <summary>A world whose server has some of the numbers of "Economy.json" changed.</summary>
    public static World With(string changedNumbers)
    {
        var file = Path.GetTempFileName();
        try
        {
            File.WriteAllText(file, changedNumbers);
            return new(options: new() { EconomyFile = file });
        }
        finally
        {
            File.Delete(file);
        }
    }
}
