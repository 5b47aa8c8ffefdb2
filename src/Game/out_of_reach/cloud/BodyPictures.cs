using Engine.Pictures;
using Game.Cloud;

namespace Game.OutOfReach;

/// <summary>Pictures that hang on stored objects.</summary>
public static class BodyPictures
{
    extension(CloudObjectBody body)
    {
        /// <summary>What is too large or doesn't decode is a failure.</summary>
        public void DownLoadImg(Action<CloudObject, Picture?, CloudRequestState> callback) => body.DownLoad((bytes, state) =>
        {
            Picture? picture = state.ResponseSuccess ? PictureFile.Read(state.Url, bytes) : null;
            if (picture is null)
            {
                state.FailAsUnreadable();
            }

            callback(body.BelongObject, picture, state);
        });
    }
}
