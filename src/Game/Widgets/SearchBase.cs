namespace Tarvo.Game.Widgets;

/// <summary>A field to search with, which has a button to empty it and one to search. Enter searches too.</summary>
public abstract class SearchBase(Words purpose) : View
{
    const int LongestText = 40;

    Button clear = null!;
    UIUpdaterByState uiUpdater = null!;

    public TextInput InputField { get; private set; } = null!;

    /// <summary>What the list was last asked to show; empty for everything.</summary>
    public string LastSearch { get; protected set; } = "";

    /// <summary>Shows a spinner in place of the search button.</summary>
    protected bool IsSearching { get => uiUpdater.State == 0; set => uiUpdater.State = value ? 0 : 1; }

    public abstract void Search();

    /// <param name="isCallMenuFunct">Whether to tell the list, which then shows everything again.</param>
    public virtual void DeleteSearchText(bool isCallMenuFunct)
    {
        LastSearch = "";
        InputField.Text = "";
        InputField.Unfocus();
        clear.Object.SetActive(false);
    }

    protected virtual void OnInputValueChanged(string text) => clear.Object.SetActive(text != "" || LastSearch != "");

    protected override void OnEnable()
    {
        IsSearching = false;
        DeleteSearchText(isCallMenuFunct: false);
    }

    protected override Part[] Build()
    {
        InputField = Input(purpose, 26).Sized(height: 72).Grow();
        InputField.Limit = LongestText;
        InputField.Changed += OnInputValueChanged;
        InputField.Submitted += _ => SearchOrShowAll();
        clear = Button(Plates.Quiet, Icons.Close).Named("ClearSearch").Hidden().OnClick(() => DeleteSearchText(isCallMenuFunct: true));
        var search = Button(Plates.Blue, Icons.Magnify).Named("Search").Fill().OnClick(SearchOrShowAll);
        search.Object.Add<FadeIn>();
        uiUpdater = new(Spinner().AtCenter(0, 0, 48, 48), search);
        return [Row(InputField, clear, uiUpdater.Stack().Sized(72, 72)).Gaps(12)];
    }

    /// <summary>Whoever has emptied the field wants to see everything again.</summary>
    void SearchOrShowAll()
    {
        if (InputField.Text != "") Search();
        else if (LastSearch != "") DeleteSearchText(isCallMenuFunct: true);
        else InputField.Focus();
    }
}
