using Game.App;

namespace Game.Social;

/// <summary>Comments on stages are closed.</summary>
public sealed class LevelCommentManager : BaseManager<LevelCommentManager>;
