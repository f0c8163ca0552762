/*
 * Checks the tree of objects and the hooks of their components: in what order hooks come, and what
 * holds when a hook itself hides, destroys, moves or creates objects. Probes on several objects
 * write into the one list heard, so a single comparison covers the order across the tree. Adding a
 * component to an active object wakes and enables it at once, whereas start and update need a
 * Step; many tests therefore clear the list before the part they examine. Exceptions thrown in
 * hooks do not reach the test but end up in errors, through the engine's log.
 */
using System.Text.RegularExpressions;
using Tarvo.Engine;

namespace Tarvo.Tests.Engine;

public sealed class ObjectTests : IDisposable
{
    readonly GameEngine engine = new();
    readonly List<string> heard = [], errors = [];

    public ObjectTests() => engine.Log.Written += entry => errors.Add(entry.Text);

    public void Dispose() => engine.Dispose();

    Probe Make(string name, Probe parent = null) => engine.Create(name, parent?.Object).Add(new Probe(heard));

    /// <summary>
    /// Gives what was heard since the last call and empties the list, so consecutive calls compare
    /// consecutive stretches. The hooks fixed, late and children are left out to keep the expected
    /// texts short; tests that need them read heard directly.
    /// </summary>
    string Heard()
    {
        var all = string.Join(" ", heard.Where(line => !line.EndsWith("fixed") && !line.EndsWith("late") && !line.EndsWith("children")));
        heard.Clear();
        return all;
    }

    [Fact]
    public void A_template_is_activated_as_a_whole_under_its_parent()
    {
        engine.Templates.Register("Prefabs/Pair", _ =>
        {
            var top = Make("top");
            Make("child", top);
            // While a template is being built its components stay asleep. They wake only when the
            // whole is in place under its parent, first all wakes and then all enables, so a wake
            // can already rely on the complete tree.
            Assert.Empty(heard);
            return top.Object;
        });

        var made = engine.Templates.Create("Prefabs/Pair", engine.Create("place"));
        engine.Step(0.02);

        Assert.Equal("place", made.Parent.Name);
        Assert.Equal("top.wake child.wake top.enable child.enable top.start child.start top.update child.update", Heard());
        // An unknown name gives null rather than an exception.
        Assert.Null(engine.Templates.Create("Prefabs/Unknown"));
    }

    /// <summary>Three siblings a, b and c run; then b does something in one of its hooks.</summary>
    [Theory]
    [InlineData("update", "b off", "a.update b.update b.disable c.update", "a.update c.update")]
    [InlineData("update", "b gone", "a.update b.update b.disable b.destroy c.update", "a.update c.update")]
    [InlineData("update", "a gone", "a.update b.update a.disable a.destroy c.update", "b.update c.update")]
    [InlineData("update", "c gone", "a.update b.update c.disable c.destroy", "a.update b.update")]
    [InlineData("update", "c off", "a.update b.update c.disable", "a.update b.update")]
    [InlineData("update", "new", "a.update b.update d.wake d.enable c.update", "d.start a.update b.update c.update d.update")]
    public void Hooks_may_change_the_scene_in_the_middle_of_a_walk(string hook, string change, string thisFrame, string nextFrame)
    {
        var (a, b, c) = (Make("a"), Make("b"), Make("c"));
        // Gets wake, enable and start out of the way, so that the next frame holds only updates
        // and what b causes.
        engine.Step(0.02);
        heard.Clear();
        // The probe drops a reaction once it has run, so b acts in the first of the two frames
        // only. When a is destroyed during the walk, c must still get its update, although the row
        // has become shorter before it. A new d wakes and is enabled at once, but waits for the
        // next frame to start and update.
        b.On(hook, change switch
        {
            "b off" => () => b.Object.SetActive(false),
            "b gone" => () => b.Object.Destroy(),
            "a gone" => () => a.Object.Destroy(),
            "c gone" => () => c.Object.Destroy(),
            "c off" => () => c.Object.SetActive(false),
            _ => () => Make("d"),
        });

        engine.Step(0.02);
        Assert.Equal(thisFrame, Heard());
        engine.Step(0.02);
        Assert.Equal(nextFrame, Heard());
    }

    /// <summary>Below top stand self, with a child, and sibling. In one of its hooks, self does something to one of them.</summary>
    [Theory]
    [InlineData("wake"), InlineData("enable"), InlineData("start"), InlineData("fixed"), InlineData("update"), InlineData("late")]
    [InlineData("focus"), InlineData("pause"), InlineData("children"), InlineData("disable"), InlineData("destroy"), InlineData("quit")]
    public void Whatever_a_hook_does_every_component_gets_all_hooks_in_order(string hook)
    {
        // Five deeds on four victims make 20 scenes for each hook, each played in an engine of its
        // own.
        var deeds = new Dictionary<string, Action<Probe>>
        {
            ["destroy"] = probe => probe.Object.Destroy(),
            ["hide"] = probe => probe.Object.SetActive(false),
            ["hide and show"] = probe =>
            {
                probe.Object.SetActive(false);
                probe.Object.SetActive(true);
            },
            ["move away"] = probe =>
            {
                // The victim may be destroyed already when the hook runs, and only a living object
                // is moved.
                if (probe.IsAlive()) probe.Object.SetParent(null);
            },
            ["switch off"] = probe => probe.Enabled = false,
        };
        foreach (var (name, deed) in deeds)
            foreach (var victim in (string[])["top", "self", "child", "sibling"]) Live(hook, deed, victim, $"{hook}: {name} {victim}");
    }

    /// <summary>
    /// Plays one scene from waking to quitting, with the deed done in the given hook of self, and
    /// then checks what each of the four probes has heard. The local engine hides the field, so no
    /// scene sees the remains of another.
    /// </summary>
    void Live(string hook, Action<Probe> deed, string victim, string what)
    {
        heard.Clear();
        using var engine = new GameEngine();
        engine.Log.Written += entry => errors.Add(entry.Text);
        var all = new Dictionary<string, Probe>();
        Probe Add(string name, Probe parent = null) => all[name] = engine.Create(name, parent?.Object).Add(new Probe(heard));
        // Built asleep, so that the reaction can be set before the first wake; otherwise a deed in
        // wake or enable would come too late.
        var (top, self) = engine.BuildAsleep(() =>
        {
            var top = Add("top");
            var self = Add("self", top);
            Add("child", self);
            Add("sibling", top);
            return (top, self);
        });
        heard.Clear();
        self.On(hook, () => deed(all[victim]));

        // Puts the tree into the scene. The steps from here on give self an occasion for each
        // hook: frames, focus, pause, a new child, a disable and enable, and the end.
        top.Object.SetParent(null);
        engine.Step(0.03);
        engine.SetFocus(false);
        engine.SetPaused(true);
        // Creating a child under a destroyed object throws, and self may be gone by now.
        if (self.IsAlive()) engine.Create("new", self.Object);
        engine.Step(0.03);
        self.Object.SetActive(false);
        self.Object.SetActive(true);
        engine.Step(0.03);
        // Destroys self in a scene that otherwise goes on, so that the deed is not done only while
        // everything is ending.
        if (hook == "destroy") self.Object.Destroy();
        engine.Quit();
        engine.Step(0.03);

        Assert.Empty(errors);
        foreach (var name in all.Keys)
        {
            // Cuts the name off and leaves a row such as "wake enable start update disable destroy
            // ", with a space behind each hook for the patterns below.
            var hooks = string.Concat(heard.Where(line => line.StartsWith($"{name}.")).Select(line => line[(name.Length + 1)..] + " "));
            const string anyTime = "children |focus |pause |quit ";
            // The first pattern wants one wake, then closed pairs of enable and disable with the
            // frame hooks only inside them, then one destroy; an empty row also passes, for a
            // probe that never woke. The second one forbids a second start and a frame hook before
            // the first start, so "wake enable update disable destroy " fails although the first
            // pattern accepts it.
            var isInOrder = Regex.IsMatch(hooks,
                $"^(wake ({anyTime})*(enable (start |fixed |update |late |{anyTime})*disable ({anyTime})*)*destroy )?$")
                && !Regex.IsMatch(hooks, "start .*start |^((?!start ).)*(fixed|update|late) ");
            Assert.True(isInOrder, $"{what}: {name} heard {hooks}");
        }
    }

    [Fact]
    public void A_briefly_disabled_component_gets_both_changes_even_when_a_hook_enabled_it_again()
    {
        var (top, child) = (Make("top"), default(Probe));
        child = Make("child", top);
        Heard();
        top.On("disable", () =>
        {
            Assert.False(top.Object.ActiveSelf);
            // The child already counts as inactive here, though its own disable hook has not run
            // yet.
            Assert.False(child.Object.ActiveInHierarchy);
            top.Object.SetActive(true);
        });

        top.Object.SetActive(false);

        // The inner SetActive(true) finishes top's enable before the outer call gets to the child.
        // By then the child is active again, but it must hear the disable and the enable all the
        // same.
        Assert.Equal("top.disable top.enable child.disable child.enable", Heard());
        Assert.True(child.Object.ActiveInHierarchy);
    }

    [Fact]
    public void A_component_that_turns_itself_off_while_it_is_enabled_never_starts()
    {
        var parent = engine.Create("parent");
        // With an inactive parent, shy does not wake when it is added, which leaves time to set
        // the reaction.
        parent.SetActive(false);
        var shy = engine.Create("shy", parent).Add(new Probe(heard));
        shy.On("enable", () => shy.Enabled = false);

        parent.SetActive(true);
        engine.Step(0.02);
        Assert.Equal("shy.wake shy.enable shy.disable", Heard());

        shy.Enabled = true;
        engine.Step(0.02);
        // The start was only put off: it comes in the first frame that finds the component
        // enabled, and wake is not repeated.
        Assert.Equal("shy.enable shy.start shy.update", Heard());
    }

    [Fact]
    public void A_destroyed_object_is_missing_everywhere_at_once()
    {
        var top = Make("top");
        var child = Make("child", top);
        var grandchild = Make("grandchild", child);
        heard.Clear();
        child.On("destroy", () =>
        {
            // Seen from above, child and grandchild are gone before their destroy hooks run, while
            // child can still look upwards and finds top.
            Assert.Equal([top], top.Object.AllInChildren<Probe>(withInactive: true));
            Assert.Same(top, child.Object.InParents<Probe>());
        });

        child.Object.Destroy();

        // The whole branch is disabled before any of it is destroyed, and the parent hears of the
        // change last.
        Assert.Equal(["child.disable", "grandchild.disable", "child.destroy", "grandchild.destroy", "top.children"], heard);
        Assert.Empty(top.Object.Children);
        Assert.False(grandchild.IsAlive());
        Assert.False(grandchild.Object.IsAlive());
        Assert.Null(grandchild.Object.Get<Probe>());
        Assert.Throws<ObjectDisposedException>(() => engine.Create("late", child.Object));
        // A failed check inside the destroy hook would not fail the test by itself; it would be
        // logged like other exceptions in hooks, so the log has to be empty.
        Assert.Empty(errors);
    }

    [Fact]
    public void Children_can_be_destroyed_while_walking_over_them()
    {
        var parent = engine.Create("parent");
        for (var i = 0; i < 5; i++) engine.Create($"{i}", parent);

        // Each Destroy takes a child out of the list being walked; the walk must neither throw nor
        // skip one.
        foreach (var child in parent.Children) child.Destroy();

        Assert.Empty(parent.Children);
    }

    [Theory]
    [InlineData(0, "c a b d")]
    [InlineData(1, "a c b d")]
    [InlineData(3, "a b d c")]
    [InlineData(99, "a b d c")]
    [InlineData(-1, "c a b d")]
    public void A_child_moves_to_its_sibling_index(int index, string order)
    {
        var parent = engine.Create("parent");
        var children = "abcd".Select(name => engine.Create($"{name}", parent)).ToArray();

        // The index counts in the row without the moved child: with c taken out, "a b d" remains,
        // and index 1 gives "a c b d". Values beyond the ends are clamped, so 99 acts like 3 and
        // -1 like 0.
        children[2].SiblingIndex = index;

        Assert.Equal(order, string.Join(" ", parent.Children));
        Assert.Equal(Math.Clamp(index, 0, 3), children[2].SiblingIndex);
    }

    [Fact]
    public void A_search_of_the_children_skips_inactive_objects_unless_asked()
    {
        var top = engine.Create("top");
        top.SetActive(false);
        var sleeper = engine.Create("sleeper", top).Add(new Probe(heard));

        Assert.Null(top.InChildren<Probe>());
        // The search also accepts a base type, and a search does not wake what it finds.
        Assert.Same(sleeper, top.InChildren<Component>(withInactive: true));
        Assert.Same(sleeper, sleeper.Object.Get<Probe>());
        Assert.Empty(heard);
    }

    [Fact]
    public void A_new_scene_leaves_only_what_is_kept()
    {
        Make("old");
        Make("manager").Object.KeepAcrossScenes();

        engine.LoadScene(engine => engine.Create("lobby"));
        // The change of scene waits for the next Step, so until then the old objects are there and
        // lobby is not.
        Assert.Equal("old manager", string.Join(" ", engine.Root.Children));
        engine.Step(0.02);

        Assert.Equal("manager lobby", string.Join(" ", engine.Root.Children));
    }

    [Fact]
    public void Quitting_tells_everyone_before_anyone_is_disabled()
    {
        Make("a");
        Make("b").Object.SetActive(false);
        Make("c").On("update", engine.Quit);
        engine.Step(0.02);
        // Quit is called in c's update, but the frame runs to its end first. What is cut off here
        // is all up to its last hook, c.late.
        heard.RemoveRange(0, heard.IndexOf("c.late") + 1);

        // Three walks over the scene, one after the other. The inactive b hears quit and destroy,
        // but no disable, as it has been disabled already.
        Assert.Equal("a.quit b.quit c.quit a.disable c.disable a.destroy b.destroy c.destroy", Heard());
        Assert.Throws<ObjectDisposedException>(() => engine.Step(0.02));
    }

    [Fact]
    public void A_hook_that_throws_ends_only_itself()
    {
        Make("a").On("update", () => throw new InvalidOperationException("no cards"));
        Make("b");

        engine.Step(0.02);
        engine.Step(0.02);

        // Only one entry for two frames, because the reaction runs once. That a is updated again
        // in the second frame shows that a throwing hook does not switch its component off.
        Assert.Equal(["no cards"], errors);
        Assert.EndsWith("a.update b.update a.update b.update", Heard());
    }
}
