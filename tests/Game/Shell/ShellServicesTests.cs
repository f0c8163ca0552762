/*
 * Tests services that work behind the screens: the keeper of recent items, the text filter and the
 * internet watch. The watch runs either in a whole World whose web can be switched off, or on the
 * bare engine with a fake HTTP transport.
 */
using Tarvo.Game.Foundation.Http;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Shell;

namespace Tarvo.Tests.Game.Shell;

public sealed class ShellServicesTests : EngineTest
{
    sealed class Network : HttpMessageHandler
    {
        public bool Answers { get; set; }

        /// <summary>
        /// Answers is read when a request is sent. One sent while it is false hangs until it is
        /// cancelled, even if Answers turns true meanwhile.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) =>
            Answers ? Task.FromResult(new HttpResponseMessage()) : new TaskCompletionSource<HttpResponseMessage>().Task.WaitAsync(stop);
    }

    [Fact]
    public void Recent_items_come_by_frequency_then_by_first_pick_and_a_damaged_entry_is_dropped()
    {
        PlayerPrefsUtils.SetValue("recent", "{broken");
        // A new keeper for each item forces the list through storage. 5 is picked twice and leads;
        // 7 and 3 are level, so the earlier pick, 7, comes next.
        foreach (var item in (int[])[7, 3, 5, 5]) new RecentlyItemKeeper("recent").Save(item);

        var kept = new RecentlyItemKeeper("recent");
        Assert.Equal([5, 7, 3], kept.Items);
        Assert.StartsWith("""{"items":[{"Data":7,"Frequency":1},""", $"{kept}");
    }

    [Fact]
    public void The_text_filter_keeps_letters_and_drops_what_cannot_be_drawn()
    {
        // The lone half of a surrogate pair and the emoji go, while the check mark goes only on
        // request.
        Assert.Equal("Çağrı ✓", UtilHelper.GetFilteredInput("Ça\uD83Dğrı ✓\U0001F9A9"));
        Assert.Equal("Çağrı ", UtilHelper.GetFilteredInput("Çağrı ✓", removeOtherSymbols: true));
    }

    [Fact]
    public void The_internet_watch_reports_each_change_once_and_looks_more_often_while_it_is_lost()
    {
        using var world = new World();
        List<bool> changes = [];
        world.Player.Do(() => AutoInternetStatusUpdater.Instance.InternetConnectionStatusChangeEvent += changes.Add);

        world.IsWebDown = true;
        world.Wait(32);
        world.IsWebDown = false;
        // Six seconds are enough to notice the return because of the quicker rhythm while the
        // connection is lost.
        world.Wait(6);

        Assert.Equal([false, true], changes);
    }

    [Fact]
    public void A_probe_that_got_lost_does_not_outdo_a_later_one_that_was_answered()
    {
        var network = new Network();
        HttpCrossManager.Instance.Transport = network;
        List<bool> changes = [];
        AutoInternetStatusUpdater.Instance.InternetConnectionStatusChangeEvent += changes.Add;

        engine.Run(34);
        // Earlier probes still hang here; when they fail later, they must not add another false
        // after the true.
        network.Answers = true;
        engine.Run(8);

        Assert.Equal([false, true], changes);
    }

    [Fact]
    public void The_internet_watch_runs_from_the_start_without_being_asked()
    {
        using var world = new World { IsWebDown = true };

        // Nothing touches the watch before this wait, so it must have started by itself.
        world.Wait(26, frame: 0.25);

        Assert.False(world.Player.Ask(() => AutoInternetStatusUpdater.Instance.IsInternetConnectionAvaiable));
    }
}
