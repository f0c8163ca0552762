using System.Text.RegularExpressions;

namespace Tarvo.Game.Teams.Screens;

/// <summary>Searches teams by name or number.</summary>
sealed partial class SearchTeam() : SearchBase(T("TEAM_LIST.SEARCH.HINT"))
{
    AnswerWait answer = null!;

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
        answer.Begin();
        OnSearch?.Invoke();
    }

    public override void DeleteSearchText(bool isCallMenuFunct)
    {
        base.DeleteSearchText(isCallMenuFunct);
        if (isCallMenuFunct) OnSearch?.Invoke();
    }

    protected override Part[] Build()
    {
        answer = Object.Add(new AnswerWait(isOn => IsSearching = isOn) { FailureKey = null });
        return base.Build();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(TeamChannels.OnGetTeams, answer.End);
    }
}
