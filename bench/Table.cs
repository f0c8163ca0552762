/*
 * Lays 52 cards on a felt that fills its parent and hands the engine to FrameTimes to be measured.
 * Each card has an Orbit, which sets its place and rotation anew on every update.
 */
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Look;

namespace Tarvo.Bench;

/// <summary>A frame of a table on which all 52 cards move and turn.</summary>
public sealed class Table : IMeasurement
{
    public void Run(Report report)
    {
        using var engine = new GameEngine();
        using var entered = engine.Enter();
        var felt = engine.Create("felt").Add<Image>().Fill();
        felt.Sprite = Grounds.Cards;
        for (var card = 0; card < 52; card++)
        {
            var moving = engine.Create("card", felt.Object);
            moving.Rect.SizeDelta = new(140, 199);
            moving.Add<PlayingCard>().Card = card;
            // One radian between neighbours spreads the cards around the path.
            moving.Add<Orbit>().Start = card;
        }
        FrameTimes.Measure(report, engine);
    }

    sealed class Orbit : Component
    {
        public double Start;

        protected override void OnUpdate()
        {
            var (sin, cos) = Math.SinCos(Start + Engine.Time.Now);
            // An ellipse: angle 0 gives (700, 0) without rotation, a quarter turn (0, 300) with a
            // rotation of 40.
            Rect.Position = new Vector2((float)cos * 700, (float)sin * 300);
            Rect.Rotation = new(0, 0, (float)(sin * 40));
        }
    }
}
