using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>What each corner of play needs to be built.</summary>
internal sealed record SpacePlan(Scene Scene, Voltan Voltan, CameraDemo Camera)
{
    /// <summary>An activity with a picture of its own.</summary>
    public T Add<T>(string name, float distance = 20, Action<T>? author = null, float fieldOfView = SpaceLook.FieldOfView)
        where T : SpaceActivity, new()
    {
        SceneObject place = Scene.Create(name);
        CameraFocusPoint picture = Scene.Create($"{name}: picture")
            .Add<CameraFocusPoint>(it => (it.FieldOfView, it.Distance, it.SquareScreenOffset) = (fieldOfView, distance, 8));
        return place.Add<T>(it =>
        {
            (it.voltan, it.cameraDemo, it.dynamicCameraFocusPoint) = (Voltan, Camera, picture);
            author?.Invoke(it);
        });
    }

    /// <summary>One that waits, hidden, until the hero flies that way.</summary>
    public T AddWaiting<T>(string name, float distance = 20, Action<T>? author = null) where T : SpaceActivity, new()
    {
        T made = Add(name, distance, author);
        made.SceneObject.SetActive(false);
        return made;
    }
}
