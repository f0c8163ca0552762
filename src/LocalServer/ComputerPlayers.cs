namespace Tarvo.LocalServer;

/// <summary>The company of everybody who plays here alone. They have names, chips and levels like other players, and keep them.</summary>
static class ComputerPlayers
{
    static readonly string[] names =
    [
        "Elif", "Deniz", "Mert", "Zeynep", "Kerem", "Ayşe", "Baran", "Selin", "Emre", "Defne", "Can", "Melis",
        "Onur", "Ece", "Tolga", "İpek", "Kaan", "Nehir", "Serkan", "Ceren", "Umut", "Derya", "Yiğit", "Gizem",
        "Levent", "Aslı", "Barış", "Esra", "Hakan", "Pelin", "Arda", "Sibel", "Cem", "Leyla", "Orhan", "Nil",
        "Volkan", "Buse", "Tuna", "Işıl", "Ferhat", "Oya", "Sinan", "Yasemin", "Murat", "Lale", "Rüya", "Poyraz",
    ];

    public static void AddTo(Players players, Random random)
    {
        for (var i = 0; i < names.Length; i++)
        {
            var profile = players.Add(isComputer: true).Profile;
            profile.Name = names[i];
            profile.Photo = $"RESOURCE_Avatars/bot{i + 1}";
            profile.Level = random.Next(3, 60);
            profile.Chips = profile.Level * random.Next(20_000, 200_000);
        }
    }
}
