namespace Tarvo.Game.Gallery;

/// <summary>The invented player whose screens the pages show.</summary>
static class Defne
{
    public const long Chips = 128_450, Gems = 36;
}
