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
        for (var i = 0; i < names.Length; i++) Add(players, random, names[i], face: i);
    }

    /// <summary>Somebody new, for when all others are busy.</summary>
    public static Player AddOne(Players players, Random random, long leastChips)
    {
        const int provinces = 81; // whose numbers people like to put behind their names
        var face = random.Next(names.Length);
        var player = Add(players, random, $"{names[face]}{random.Next(provinces) + 1:00}", face);
        player.Profile.Chips += leastChips;
        return player;
    }

    /// <summary>The face that belongs to a first name; none for a name that nobody here has.</summary>
    public static string PhotoOf(string name) => Array.IndexOf(names, name) is >= 0 and var face ? Photo(face) : "";

    static string Photo(int face) => $"RESOURCE_Avatars/bot{face + 1}";

    static Player Add(Players players, Random random, string name, int face)
    {
        var player = players.Add(isComputer: true);
        var profile = player.Profile;
        profile.Name = name;
        profile.Photo = Photo(face);
        profile.Level = random.Next(3, 60);
        profile.Chips = profile.Level * random.Next(20_000, 200_000);
        profile.Money = 500;
        return player;
    }
}
