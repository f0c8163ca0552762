/*
 * Each Strike rolls one of several troubles for the world's network, or ends them; the caller
 * decides how often. Delay and jitter last until they are rolled again or healed, an outage also
 * ends by itself.
 */
namespace Tarvo.Harness;

/// <summary>Makes trouble on a world's network at random: it drops, cuts, delays, and is gone for a while.</summary>
public sealed class BadNetwork(World world, Random random)
{
    const double LongestDelay = 0.3, LongestOutage = 8;

    MemoryNetwork Network => world.Network;

    public void Strike()
    {
        var link = Network.Links is [.., var newest] ? newest : null;
        // Four of the six numbers make trouble; 4 and 5 both heal, a chance of one in three.
        switch (random.Next(6))
        {
            case 0: link?.Drop(); break;
            case 1: link?.Cut(); break;
            case 2: GoDown(link); break;
            case 3: (Network.Delay, Network.Jitter) = (LongestDelay * random.NextDouble(), LongestDelay * random.NextDouble()); break;
            default: Heal(); break;
        }
    }

    public void Heal() => (Network.Delay, Network.Jitter, Network.IsDown, world.IsWebDown) = (0, 0, false, false);

    void GoDown(MemoryLink? link)
    {
        Network.IsDown = true;
        link?.Drop();
        // Runs on the server's clock, so the outage lasts up to 8 s of the world's time.
        world.Server.Clock.After(LongestOutage * random.NextDouble(), () => Network.IsDown = false);
    }
}
