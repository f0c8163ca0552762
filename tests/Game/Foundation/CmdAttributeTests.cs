using Tarvo.Game.Foundation;
using Xunit;

namespace Tarvo.Tests.Game.Foundation;

public class CmdAttributeTests : EngineTest
{
    readonly CmdAttribute<string> channel = new();
    readonly List<string> heard = [];

    void A(string data) => heard.Add("A" + data);
    void B(string data) => heard.Add("B" + data);
    void C(string data) => heard.Add("C" + data);

    [Fact]
    public void Listeners_hear_in_order_and_once()
    {
        channel.AddListeners([A, B, A]);
        channel.AddListenerToFirst(C);
        channel.AddListenerToFirst(B);

        channel.Execute("1");

        Assert.Equal(["C1", "A1", "B1"], heard);
    }

    [Fact]
    public void Who_leaves_in_the_middle_hears_no_more_and_who_comes_waits()
    {
        void Change(string data)
        {
            channel.RemoveListener(Change);
            channel.RemoveListener(A);
            channel.AddListener(C);
        }
        channel.AddListeners([Change, A, B]);

        channel.Execute("1");
        channel.Execute("2");

        Assert.Equal(["B1", "B2", "C2"], heard);
    }

    [Fact]
    public void One_that_fails_is_logged_and_stops_nobody()
    {
        channel.AddListeners([A, _ => throw new FormatException("broken"), B]);

        channel.Execute("1");

        Assert.Equal(["A1", "B1"], heard);
        Assert.IsType<FormatException>(Assert.Single(log).Exception);
    }

    [Fact]
    public void The_untyped_face_takes_only_what_fits()
    {
        channel.AddListener(A);
        ICommand face = channel;

        face.Execute("1");
        face.Execute(null);

        Assert.Equal(["A1", "A"], heard);
        Assert.Equal("data must be System.String", Assert.Throws<ArgumentException>(() => face.Execute(5)).Message);
        Assert.Throws<ArgumentException>(() => ((ICommand)new CmdAttribute<bool>()).Execute(null));
    }
}
