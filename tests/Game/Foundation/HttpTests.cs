/*
 * Checks the HTTP layer without a network: shared transfers, aborts, timeouts, the internet check,
 * kept pictures and the building of addresses. The constructor puts the handler Web into the
 * manager that all requests go through, and Web holds each transfer until a test answers it by its
 * index. Callbacks write into `heard`, mostly during engine.Step, which also moves the time for
 * timeouts. Only the mail test opens a real connection, to a listener on this computer.
 */
using System.Net;
using System.Net.Sockets;
using Tarvo.Game.Foundation.Http;
using Tarvo.Game.Foundation.Unused;

namespace Tarvo.Tests.Game.Foundation;

public class HttpTests : EngineTest
{
    readonly Web web = new();
    readonly List<string> heard = [];

    public HttpTests() => HttpCrossManager.Instance.Transport = web;

    /// <summary>Answers when the test says so.</summary>
    sealed class Web : HttpMessageHandler
    {
        /// <summary>
        /// The index is the number of the transfer, not of the request: equal requests that share a
        /// transfer appear here once.
        /// </summary>
        public readonly List<(HttpRequestMessage Request, TaskCompletionSource<HttpResponseMessage> Answer)> Calls = [];

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            Calls.Add((request, new()));
            // Waiting with the token lets a cancelled transfer end although the test never answers
            // it.
            return Calls[^1].Answer.Task.WaitAsync(stop);
        }

        public void Answer(int call, string text, HttpStatusCode status = HttpStatusCode.OK, string? location = null, string? cacheControl = null)
        {
            var response = new HttpResponseMessage(status) { Content = new StringContent(text) };
            if (location != null) response.Headers.Location = new Uri(location, UriKind.RelativeOrAbsolute);
            if (cacheControl != null) response.Headers.Add("Cache-Control", cacheControl);
            // Without a context, what waits for the answer goes on at once, on this thread.
            var context = SynchronizationContext.Current;
            SynchronizationContext.SetSynchronizationContext(null);
            Calls[call].Answer.SetResult(response);
            // Put back so that later work on this thread returns to the engine's context as
            // before.
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }

    HttpCrossRequest Send(string name, string type = "GET", string address = "http://host/status", int seconds = 15)
    {
        var request = new HttpCrossRequest(new Uri(address), type, null,
            (response, _) => heard.Add($"{name}: {response.Text ?? response.Error}"))
        {
            TimeOut = TimeSpan.FromSeconds(seconds),
        };
        request.Send();
        return request;
    }

    [Fact]
    public void Equal_requests_share_one_transfer_but_never_a_post()
    {
        Send("A");
        var b = Send("B");
        Send("C");
        Send("head", "HEAD");
        Send("post", "POST");
        Send("post", "POST");
        // A, B and C share transfer 0, HEAD has its own, and each POST has one: four in all.
        Assert.Equal(4, web.Calls.Count);

        // B hears of its abort at once and therefore stands first. The transfer goes on for A and
        // C.
        b.Abort();
        web.Answer(0, "fine");
        engine.Step(0.1);

        Assert.Equal(["B: Aborted", "A: fine", "C: fine"], heard);
    }

    [Fact]
    public void A_request_that_is_aborted_by_the_callback_of_an_equal_one_hears_only_that()
    {
        // The first callback needs the second request, which doesn't exist yet, so it reads the
        // variable when it runs. The order of sending matters: the first callback has to run while
        // the other still waits for the same answer.
        HttpCrossRequest? other = null;
        new HttpCrossRequest(new Uri("http://host/status"), (_, _) => other!.Abort()).Send();
        other = Send("other");
        web.Answer(0, "fine");
        engine.Step(0.1);

        Assert.Equal(["other: Aborted"], heard);
    }

    [Fact]
    public void A_callback_that_fails_or_asks_again_harms_nothing()
    {
        var failing = new HttpCrossRequest(new Uri("http://host/status"), (_, _) =>
        {
            // The address is the same as that of the request just finished, yet this must start
            // transfer 1 and not join the old one. The log is written into `heard` too, so
            // "broken" shows that the exception was caught and logged.
            Send("again");
            throw new FormatException("broken");
        });
        engine.Log.Written += entry => heard.Add(entry.Text);
        failing.Send();
        web.Answer(0, "one");
        engine.Step(0.1);
        web.Answer(1, "two");
        engine.Step(0.1);

        Assert.Equal(["broken", "again: two"], heard);
    }

    [Fact]
    public void An_unanswered_request_times_out_and_a_refused_one_fails()
    {
        Send("slow", seconds: 1);
        engine.Step(0.5);
        Send("missing", address: "http://host/other");
        web.Answer(1, "no", HttpStatusCode.NotFound);
        // 0.75 seconds have passed for "slow", under its limit of 1, so only the 404 is heard. The
        // next step brings it to 1.5.
        engine.Step(0.25);
        Assert.Contains("404", Assert.Single(heard));
        engine.Step(0.75);

        Assert.Equal("slow: Timeout", heard[^1]);
    }

    /// <summary>
    /// A redirect within the site, relative or to its "www" name, proves that the site answered.
    /// One to a foreign host, like a hotel's sign-in page, does not. Only the first transfer is
    /// answered, so the redirect alone has to decide.
    /// </summary>
    [Theory]
    [InlineData(HttpStatusCode.OK, null, true)]
    [InlineData(HttpStatusCode.Found, "http://www.127.0.0.1/hello", true)]
    [InlineData(HttpStatusCode.Found, "/hello", true)]
    [InlineData(HttpStatusCode.Found, "http://hotel.example/sign-in", false)]
    [InlineData(HttpStatusCode.InternalServerError, null, false)]
    public void The_internet_is_there_when_a_site_itself_answers(HttpStatusCode status, string? location, bool isThere)
    {
        HttpCrossManager.CheckInternetAsync(found => heard.Add($"{found}"));
        engine.Step(0.1);
        web.Answer(0, "", status, location);
        for (var i = 0; i < 3; i++) engine.Step(0.1);

        Assert.Equal([$"{isThere}"], heard);
    }

    [Fact]
    public void A_silent_network_counts_as_no_internet()
    {
        HttpCrossManager.CheckInternetAsync(found => heard.Add($"{found}"));
        for (var i = 0; i < 8; i++) engine.Step(1);

        Assert.Equal(["False"], heard);
    }

    [Fact]
    public void A_routine_waits_for_an_answer_but_not_forever()
    {
        var (answered, silent) = (new WebAsync(), new WebAsync());
        // The limit is in milliseconds: at 0.5 seconds the silent routine still waits, at 1.0 it
        // completes with no response and one log entry.
        HttpCrossManager.Instance.StartRoutine(answered.GetResponse(new(HttpMethod.Get, "http://host/a"), 1000));
        HttpCrossManager.Instance.StartRoutine(silent.GetResponse(new(HttpMethod.Get, "http://host/b"), 1000));
        web.Answer(0, "fine");
        engine.Step(0.5);
        Assert.Equal((true, false), (answered.IsResponseCompleted, silent.IsResponseCompleted));
        engine.Step(0.5);

        Assert.Equal((HttpStatusCode.OK, true, null), (answered.Response.StatusCode, silent.IsResponseCompleted, silent.Response));
        Assert.EndsWith("'http://host/b': From callback, Timeout", Assert.Single(log).Text);
    }

    [Fact]
    public async Task A_mail_server_without_encryption_gets_neither_password_nor_letter()
    {
        // Port 0 lets the system choose a free port, which is read back below. The server runs in
        // a task of its own because accepting and reading block.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var serving = Task.Run(() => Serve(server));

        await Mail.Send("127.0.0.1", ((IPEndPoint)server.LocalEndpoint).Port, "me@x.com", "secret", "you@x.com", "Hello", "letter");

        // Only greetings may arrive: any line with a login, a sender or the letter would begin
        // otherwise. The failure ends up in the log and isn't thrown.
        Assert.All(await serving, line => Assert.StartsWith("EHLO", line));
        Assert.NotNull(log[^1].Exception);

        static List<string> Serve(TcpListener server)
        {
            using var stream = server.AcceptTcpClient().GetStream();
            using var reader = new StreamReader(stream);
            var heard = new List<string>();
            stream.Write("220 here\r\n"u8);
            while (reader.ReadLine() is { } line && line != "QUIT")
            {
                heard.Add(line);
                // In SMTP a space after the code marks the last line of a reply, so this greeting
                // is accepted without any offer of encryption.
                stream.Write("250 here\r\n"u8);
            }
            return heard;
        }
    }

    [Fact]
    public void Addresses_are_put_together_and_taken_apart()
    {
        var parameters = new Dictionary<string, string?> { ["a"] = "1", ["b"] = null };

        Assert.Equal("http://host/x?a=1&b=", HttpCrossUtils.CombineURL("http://host", "x", parameters).AbsoluteUri);
        Assert.Equal("http://host/x?c=2&a=1&b=", HttpCrossUtils.CombineURL("http://host/x?c=2", parameters).AbsoluteUri);
        Assert.Equal("http://host/1/2",
            HttpCrossUtils.CombineURLIndexed("http://host", new Dictionary<string, string?> { ["x"] = "1", ["y"] = "2" }).AbsoluteUri);
        // A base that is no address gives the default one, without the parameters.
        Assert.Equal("http://127.0.0.1:8090/", HttpCrossUtils.CombineURL("nowhere", parameters).AbsoluteUri);
        // The empty z is left out, and of the two x.y the first counts.
        Assert.Equal([new("x.y", "2.5")], HttpCrossUtils.ParseQueryString(new("http://host/?z=&x.y=2.5&x.y=3")));
        Assert.Equal("http://127.0.0.1:8090/public/server-status?version=0.1.0",
            CrmRuntimeAPI.Instance.GetUri("public/server-status", new() { ["version"] = "0.1.0" }).AbsoluteUri);
    }

    /// <summary>
    /// 99,999,999 seconds are more than three years, yet a picture 29 days old is fetched again, so
    /// there is an upper limit below that. The negative age puts the file's date a year into the
    /// future, which doesn't count as fresh.
    /// </summary>
    [Theory]
    [InlineData("max-age=600", 300, true)]
    [InlineData("max-age=600", 900, false)]
    [InlineData("max-age=99999999", 29 * 24 * 3600, false)]
    [InlineData("max-age=600", -365 * 24 * 3600, false)] // the computer's clock was put back
    [InlineData("no-store", 0, false)]
    [InlineData(null, 0, false)]
    public void The_next_run_has_a_picture_for_as_long_as_its_server_allows(string? cacheControl, int secondsLater, bool isKept)
    {
        using var temp = new TempFolder();

        Assert.Equal("new", Fetch(0));
        // As far as its files can tell, that is the time now.
        var pictures = Directory.CreateDirectory(temp.File("pictures")).GetFiles();
        foreach (var picture in pictures) picture.LastWriteTimeUtc -= TimeSpan.FromSeconds(secondsLater);
        Assert.Equal(isKept ? "new" : "newer", Fetch(1));

        string? Fetch(int call)
        {
            // A new store on the same folder acts as the next run of the program: it knows only
            // what is on the disk.
            HttpCrossManager.Instance.Downloads = new(temp.File("pictures"));
            var request = new HttpCrossRequest(new("http://host/photo.png"), null) { IsKept = true };
            request.Send();
            while (request.KeepWaiting)
            {
                // Answers only when a transfer with this index has begun. A kept picture starts
                // none, so the second Fetch then ends with the "new" of the first.
                if (web.Calls.Count > call && !web.Calls[call].Answer.Task.IsCompleted)
                    web.Answer(call, call == 0 ? "new" : "newer", cacheControl: cacheControl);
                Thread.Sleep(1);
                engine.Step(0); // the time for the answer doesn't run out while the disk is slow
            }
            return request.Response!.Text;
        }
    }

    [Fact]
    public void Pictures_that_arrive_at_the_same_time_are_all_kept()
    {
        const int count = 32;
        using var temp = new TempFolder();
        // The step below is 3,153,600,000 seconds long; with a fixed step of 1e8 that makes about
        // 31 fixed updates and not billions.
        engine.Time.FixedStep = 1e8;
        engine.Step(TimeSpan.FromDays(36_500).TotalSeconds); // a file that is written now is too old then
        HttpCrossManager.Instance.Downloads = new(temp.File("pictures"));
        var picture = new string('x', 1 << 20);
        // The answers come from several threads at once and each carries a megabyte of text, so
        // the writing of the files overlaps.
        Fetch(() => Parallel.For(0, count, call => web.Answer(call, picture, cacheControl: "max-age=600")));
        // Nothing is answered this time. A picture that was not kept would start transfer 33 and
        // break the count below.
        Fetch(() => { });

        Assert.Equal(count, web.Calls.Count);

        void Fetch(Action answer)
        {
            var requests = Enumerable.Range(0, count)
                .Select(number => new HttpCrossRequest(new($"http://host/{number}.png"), null) { IsKept = true }).ToList();
            requests.ForEach(request => request.Send());
            // SpinUntil gives up after a minute without throwing, so a failure shows in the final
            // count.
            SpinWait.SpinUntil(() => web.Calls.Count == count, 60_000);
            answer();
            SpinWait.SpinUntil(() =>
            {
                engine.Step(0);
                return !requests.Exists(request => request.KeepWaiting);
            }, 60_000);
        }
    }
}
