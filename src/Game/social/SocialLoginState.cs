/*
 * Stages of a social login; only Success counts as logged in.
 */
namespace Game.Social;

public enum SocialLoginState
{
    UnLogin,
    Failed,
    LoginingToSDK,
    LoginingToKii,
    Success,
}
