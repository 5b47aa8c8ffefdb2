namespace Game.Cloud;

/// <summary>What players share. Nothing is sent yet.</summary>
public sealed partial class CloudStore
{
    /// <summary>For the ranks of a stage. Without an account nothing is sent and nobody is called back.</summary>
    public void UploadLevelData(int level, int score, int star, string tag, Action callback)
    {
    }
}
