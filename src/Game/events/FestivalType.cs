namespace Game.Events;

public enum FestivalType
{
    Halloween = 1,
    Christmas = 2,
}
