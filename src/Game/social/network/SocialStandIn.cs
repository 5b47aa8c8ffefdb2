using System.Security.Cryptography;
using System.Text;
using Game.App;

namespace Game.Social;

/// <summary>
/// A social network that keeps nothing and sends nothing: id and portrait follow from the name, so they are the same on
/// every save. It asks the player on its sheet, unless a script has ordered the answer.
/// </summary>
public sealed class SocialStandIn : ISocialNetwork
{
    private const double UsualSeconds = 0.4;
    private const double LongestSilence = 40;
    private const string UsualName = "Robin";

    private Action? _covers;

    /// <summary>For the next request, in place of the sheet.</summary>
    public static void Order(SocialAnswer answer, string name = "")
    {
        Only<Ordered>.Clear();
        Only<Ordered>.Set(new Ordered(answer, name.Length > 0 ? name : UsualName));
    }

    public static SDKUser ProfileOf(string name) => new(name, "social-" + Convert.ToHexStringLower(Digest(name), 0, 12), SocialPortraits.AddressOf(PortraitOf(name)));

    /// <summary>It has nothing to prepare, so it is ready at once.</summary>
    public void Init(Action ready, Action covers)
    {
        _covers = covers;
        ready();
    }

    public void Ask(Action<SDKUser, string> granted, Action declined, Action failed)
    {
        var preview = new ConnectionPreview();
        if (Only<Ordered>.Instance is { } order)
        {
            Only<Ordered>.Clear();
            string name = PlayerName.Cut(PlayerName.From(order.Name));
            if (order.Answer == SocialAnswer.Done && PlayerName.IsLongEnough(name))
            {
                Grant(name);
            }
            else
            {
                double seconds = order.Answer == SocialAnswer.None ? LongestSilence : UsualSeconds;
                Timer.AddDelayFunc(seconds, order.Answer == SocialAnswer.Cancel ? declined : failed, this);
            }
        }
        else
        {
            Timer.AddDelayFunc(0, ShowSheet, this);
        }

        void ShowSheet()
        {
            _covers?.Invoke();
            Windows.Get<UISocialSheet>().Ask(preview, name =>
            {
                if (name is null)
                {
                    declined();
                }
                else
                {
                    Grant(name);
                }
            });
        }

        // Who was quicker than the cloud's answer is still taken to the account that they mean.
        void Grant(string name)
        {
            preview.Look(ProfileOf(name).Id, name);
            Timer.AddDelayFunc(() => preview.IsOver, () => Timer.AddDelayFunc(UsualSeconds, Connect, this), this);
        }

        void Connect() => granted(ProfileOf(preview.Name) with { Id = preview.Id }, RandomNumberGenerator.GetHexString(64));
    }

    public void GiveUp()
    {
        if (Windows.IsVisible<UISocialSheet>())
        {
            Windows.Get<UISocialSheet>().Withdraw();
        }

        Timer.DropDelayFuncs(this);
    }

    internal static int PortraitOf(string name) => Digest(name)[^1] % SocialPortraits.Count;

    private static byte[] Digest(string name) => SHA256.HashData(Encoding.UTF8.GetBytes(name));

    private sealed record Ordered(SocialAnswer Answer, string Name);
}
