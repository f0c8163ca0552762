/*
 * Holds the choices for how a tutorial looks, and splits a girl's corner into top or bottom and
 * left or right.
 */
namespace Tarvo.Game.Tutorials;

public enum ARROW_DIRECTION { UP, DOWN, LEFT, RIGHT }

public enum DIALOGUE_BUBBLE_TYPE { BLUE_ARROWED, WHITE, BLUE }

public enum TUTORIAL_GIRL_PLACING { TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT }

public enum TUTORIAL_GIRL_POSE { HAND_UP, HANDS_TIED_FRONT, SERVING_WITH_ONE_HAND }

static class GirlPlacings
{
    /// <summary>
    /// Both tests together tell the four corners apart: TOP_RIGHT gives true and false,
    /// BOTTOM_RIGHT false twice.
    /// </summary>
    extension(TUTORIAL_GIRL_PLACING corner)
    {
        public bool IsTop => corner is TUTORIAL_GIRL_PLACING.TOP_LEFT or TUTORIAL_GIRL_PLACING.TOP_RIGHT;
        public bool IsLeft => corner is TUTORIAL_GIRL_PLACING.TOP_LEFT or TUTORIAL_GIRL_PLACING.BOTTOM_LEFT;
    }
}

/// <summary>The side from which the hand points.</summary>
public enum HandPosition { TOP, LEFT, BOTTOM, RIGHT, BOTTOM_RIGHT, BOTTOM_LEFT }
