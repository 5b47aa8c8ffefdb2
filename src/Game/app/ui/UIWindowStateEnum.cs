/*
 * Stages of a window's visibility; UIWindowManager.IsShowState accepts Show alone, neither effect.
 */
namespace Game.App;

public enum UIWindowStateEnum
{
    Hide,
    PlayingShowEffect,
    Show,
    PlayingHideEffect,
}
