using Game.Config;

namespace Game.OutOfReach;

/// <summary>For what would be said twice in Chinese.</summary>
public sealed class HideByChinese() : HideByLanguage(Language.Chinese);
