using System.Text.RegularExpressions;

namespace Tarvo.Game.Teams.Screens;

/// <summary>Searches teams by name or number.</summary>
sealed partial class SearchTeam() : SearchBase(T("TEAM_LIST.SEARCH.HINT"))
{
    /// <summary>The list has to be fetched again.</summary>
    public event Action? OnSearch;

    [GeneratedRegex(@"^[\p{L}\p{N}\s]+$")]
    private static partial Regex Searchable { get; }

    public override void Search()
    {
        var text = InputField.Text;
        if (text == "" || text == LastSearch) return;
        if (!Searchable.IsMatch(text))
        {
            InGameNotification.Tell("TEAM_LIST.SEARCH.PARSE_ERROR");
            return;
        }
        (LastSearch, IsSearching) = (text, true);
        OnSearch?.Invoke();
    }

    public override void DeleteSearchText(bool isCallMenuFunct)
    {
        base.DeleteSearchText(isCallMenuFunct);
        if (isCallMenuFunct) OnSearch?.Invoke();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(TeamChannels.OnGetTeams, () => IsSearching = false);
    }
}
