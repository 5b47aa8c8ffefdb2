namespace Game.Shop;

public enum GameRewardType
{
    None,
    Gold,
    PetPoint,
    Item,
    Gift,
    Star,
}
