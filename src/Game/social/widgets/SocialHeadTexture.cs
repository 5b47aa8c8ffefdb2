using Engine.Pictures;
using Engine.Scenes;
using Engine.Ui;
using Game.Cloud;
using Game.Config;

namespace Game.Social;

/// <summary>A player's picture: a built-in head, a downloaded one, or the wait for it. Out of sight it holds no download.</summary>
public sealed class SocialHeadTexture : Component
{
    /// <summary>Of the picture that is to be shown; none for a built-in head.</summary>
    [NotCopied]
    private string? _address;

    public Sprite Head { get; set; } = null!;

    public Sprite LoadingImg { get; set; } = null!;

    public Sprite BeforeLoadingImg { get; set; } = null!;

    /// <param name="head">The empty text is the player's own built-in head.</param>
    public void TryDisplayHead(string head) => DisplayHeadOfRecord(head.Length > 0 ? head : LocalUser.Current.LocalHead);

    /// <param name="head">Any text that a record holds. Somebody who has none gets the first head, and not the viewer's.</param>
    public void DisplayHeadOfRecord(string head)
    {
        _address = HeadPictures.IsAddress(head) ? HeadPictures.Plain(head) : null;
        BeforeLoadingImg.Picture = HeadPictures.PictureOf(head);
        if (_address is null)
        {
            HideImg();
        }
        else if (Running)
        {
            Load(_address);
        }
    }

    public void StartLoadingHead() => Show(LoadingImg, null);

    public void EndLoadingHead(Picture picture) => Show(Head, picture);

    public void HideImg() => Show(BeforeLoadingImg, null);

    protected override void OnEnable()
    {
        if (_address is not null)
        {
            Load(_address);
        }
    }

    protected override void OnDisable() => Head.Loose = null;

    private void Load(string address)
    {
        if (Scene.Services.LoosePictures.Find(address) is { } known)
        {
            EndLoadingHead(known);
        }
        else
        {
            Fetch(address);
        }
    }

    private void Fetch(string address)
    {
        StartLoadingHead();
        HeadPictures.DownLoad(address, picture =>
        {
            // Meanwhile its row may have gone, or to another player.
            if (Running && _address == address)
            {
                Show(picture is null ? BeforeLoadingImg : Head, picture);
            }
        });
    }

    private void Show(Sprite look, Picture? picture)
    {
        Head.Loose = picture;
        Head.Node.Active = look == Head;
        LoadingImg.Node.Active = look == LoadingImg;
        BeforeLoadingImg.Node.Active = look == BeforeLoadingImg;
    }
}
