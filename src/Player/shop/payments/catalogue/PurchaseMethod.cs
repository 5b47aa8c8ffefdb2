namespace Game.Shop;

/// <summary>Ways to pay. Only <see cref="Store_IAP"/> is in use.</summary>
public enum PurchaseMethod
{
    /// <summary>As an argument: the one that is in use.</summary>
    None,
    WP_AE,
    Plugin_IAP,
    Sarvo_SDK,
    Drosk_SDK,
    WP_MG,
    Store_IAP,
    QuorVel_SDK_SMS,
    QuorVel_SDK_AliPay,
    QuorVel_SDK_Wechat,
    OrviskSDK_Third,
    OrviskSDK_Sms,
    CloudMoolahStore,
}
