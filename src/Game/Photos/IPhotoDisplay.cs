using System.Numerics;

namespace Bravonauts.Photos;

/// <summary>Shows photos that are taken of the scene.</summary>
public interface IPhotoDisplay
{
    /// <summary>Whether there is nothing on its way in or out: only then another one is taken.</summary>
    bool IsReady { get; }

    /// <param name="origin">Where in the world it is taken.</param>
    void ShowOne(Vector3 origin);

    void Clear();
}
