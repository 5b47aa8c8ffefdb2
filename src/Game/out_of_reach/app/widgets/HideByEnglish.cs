using Game.Config;

namespace Game.OutOfReach;

/// <summary>For what would be said twice in English.</summary>
public sealed class HideByEnglish() : HideByLanguage(Language.English);
