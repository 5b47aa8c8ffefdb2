namespace Game.Events;

public enum FestivalType
{
    None = 0,
    Halloween = 1,
    Christmas = 2,
}
