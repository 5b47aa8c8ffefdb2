namespace Game.BoardView;

/// <summary>Says below the left end of the head bar that the booster for more points is at work.</summary>
internal sealed class ExtraScoreSign(GameBlockArea view) : BoardShow(view)
{
    /// <summary>Its picture, and its id with the drawer.</summary>
    private const string Sign = "ItemPreGame_AddBomb";
    private const int X = 46, Y = 186, Size = 60;
    private const int DrawerDepth = 5;

    public override void NameContent(ContentNames names) => names.Pictures.Add(Sign);

    public override void Tick()
    {
        if (View.Game!.HasExtraScoreItem)
        {
            UIDrawer.Singleton.CurDepth = DrawerDepth;
            UIDrawer.Singleton.DrawSprite(Sign, X, Y, Sign, Size, Size);
        }
    }
}
