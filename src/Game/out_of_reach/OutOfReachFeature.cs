using Game.App;

namespace Game.OutOfReach;

/// <summary>The one door to all that is built, but that no player can reach.</summary>
internal sealed class OutOfReachFeature : Feature
{
    public override void Create()
    {
        BaseManager.Create<LevelCommentManager>();
        BaseManager.Create<TreeManager>();
        BaseManager.Create<TextTable>();
    }

    public override void Forget()
    {
        UIGiftTime.timeBag = null;
        TransformDataManager.Forget();
    }
}
