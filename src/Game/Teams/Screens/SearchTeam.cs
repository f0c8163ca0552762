using System.Text.RegularExpressions;

namespace Tarvo.Game.Teams.Screens;

/// <summary>Searches teams by name or number.</summary>
sealed partial class SearchTeam() : SearchBase(T("TEAM_LIST.SEARCH.HINT"))
{
    /// <summary>The list has to be fetched again.</summary>
    public event Action? OnSearch;

    [GeneratedRegex(@"^[\p{L}\p{N}\s]+$")]
    private static partial Regex Searchable { get; }

    /// <summary>What the list is to be fetched for: the text as it stands in the field.</summary>
    public string TakeText()
    {
        LastSearch = UtilHelper.GetFilteredInput(InputField.Text, removeOtherSymbols: true);
        OnInputValueChanged(InputField.Text);
        return LastSearch;
    }

    public override void Search()
    {
        var text = InputField.Text;
        if (text == "" || text == LastSearch) return;
        if (!Searchable.IsMatch(text))
        {
            InGameNotification.Tell("TEAM_LIST.SEARCH.PARSE_ERROR");
            return;
        }
        IsSearching = true;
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
