namespace Tarvo.Game.Widgets;

/// <summary>
/// What a list shows in place of its content: that it loads, that it is empty, or that it failed. A screen with a list from the server:
/// <code>
/// protected override Part[] Build()
/// {
///     list = ScrollList(() => new PersonRow(), PersonRow.Height);
///     status = WithStatus(list, EmptyNote(Things.Friends, T("CHAMPIONS.EMPTY")));
///     status.Retried += Ask;
///     return Window(T("CHAMPIONS.TITLE"), 1000, 860, status.BelowHeader());
/// }
///
/// protected override void OnAfterShow(object? param)
/// {
///     Listen(ChampionChannels.OnSetChampions, Show);
///     status.ShowLoading();
///     Ask();
/// }
///
/// static void Ask() => new GetChampionsRequest().Send();
///
/// void Show(SetChampionsViewModel answer)
/// {
///     list.Show(answer.Champions, (row, champion) => row.Show(champion.Name, champion.Photo, champion.DbId));
///     status.ShowContent(list.Count);
/// }
/// </code>
/// </summary>
public sealed class StatusView : Component
{
    public enum States { Loading, Content, Empty, Retry }

    /// <summary>An answer that takes fewer seconds replaces the former content without a gap.</summary>
    const double Patience = 0.15;

    readonly UIUpdaterByState views;
    readonly FadeIn? contentFade;
    readonly EmptyState failure;
    double waited;

    internal StatusView(Part content, Part empty)
    {
        var retry = Button(Plates.Blue, Icons.Refresh, T("RETRY"), 28).Sized(300, 72);
        retry.Clicked += () =>
        {
            ShowLoading();
            Retried?.Invoke();
        };
        failure = EmptyNote(Things.Cloud, "", retry);
        contentFade = Filling(content);
        views = new(Spinner().AtCenter(0, 0, 72, 72).Arrives(Patience), contentFade, Filling(empty), failure.Fill());
        views.Stack().Object.Add(this);
        ShowLoading();
    }

    /// <summary>The player wants another try. The spinner is showing already.</summary>
    public event Action? Retried;

    /// <summary>Seconds after which loading counts as failed.</summary>
    public double TimeOut { get; set; } = 12;

    public States State => (States)views.State;

    public void ShowLoading() => Show(States.Loading);

    public void ShowEmpty() => Show(States.Empty);

    /// <summary>The content, or the empty note if it has no entries.</summary>
    public void ShowContent(int count = 1) => Show(count > 0 ? States.Content : States.Empty);

    public void ShowRetry(Words? reason = null)
    {
        failure.Text = reason ?? T("SOMETHING_WENT_WRONG");
        Show(States.Retry);
    }

    protected override void OnUpdate()
    {
        if (State == States.Loading && (waited += Engine.Time.Delta) >= TimeOut) ShowRetry();
    }

    void Show(States state)
    {
        waited = 0;
        contentFade?.Stays = state == States.Loading ? Patience : 0;
        views.SetState(state);
    }

    static FadeIn? Filling(Part part) => part.Object?.Add<FadeIn>().Fill();
}
