namespace Tarvo.LocalServer;

/// <summary>The company of everybody who plays here alone. They have names, chips and levels like other players, and keep them.</summary>
public sealed class ComputerPlayers : Feature
{
    static readonly string[] names =
    [
        "Elif", "Deniz", "Mert", "Zeynep", "Kerem", "Ayşe", "Baran", "Selin", "Emre", "Defne", "Can", "Melis",
        "Onur", "Ece", "Tolga", "İpek", "Kaan", "Nehir", "Serkan", "Ceren", "Umut", "Derya", "Yiğit", "Gizem",
        "Levent", "Aslı", "Barış", "Esra", "Hakan", "Pelin", "Arda", "Sibel", "Cem", "Leyla", "Orhan", "Nil",
        "Volkan", "Buse", "Tuna", "Işıl", "Ferhat", "Oya", "Sinan", "Yasemin", "Murat", "Lale", "Rüya", "Poyraz",
    ];

    protected internal override void Start()
    {
        if (Server.Players.Computers.Any()) return;
        for (var i = 0; i < names.Length; i++)
        {
            var profile = Server.Players.Add(isComputer: true).Profile;
            profile.Name = names[i];
            profile.Photo = $"RESOURCE_Avatars/bot{i + 1}";
            profile.Level = Random.Next(3, 60);
            profile.Chips = profile.Level * Random.Next(20_000, 200_000);
        }
    }

    /// <summary>Somebody who has time and can pay; none when all are busy.</summary>
    public Player? FindIdle(long chips)
    {
        var idle = Server.Players.Computers.Where(player => player.Room == null && player.Profile.Chips >= chips).ToList();
        return idle.Count == 0 ? null : idle[Random.Next(idle.Count)];
    }
}
