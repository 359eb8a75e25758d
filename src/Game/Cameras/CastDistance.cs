namespace Bravonauts.Cameras;

/// <summary>How far from the camera the play goes on. How much a picture moves with its camera depends on it.</summary>
public static class CastDistance
{
    private const float Usual = 12;

    extension(Camera camera)
    {
        /// <summary>To the middle one of all figures that are in the picture.</summary>
        public float DistanceToCast()
        {
            List<float> distances = [];
            foreach (Renderer renderer in camera.Stage.Get<Visibility>().RendererSpan)
            {
                if (renderer is SkinnedMeshRenderer { IsSeen: true } figure
                    && camera.WorldToViewport(figure.Bounds.Center).Z is var distance && distance > camera.near)
                {
                    distances.Add(distance);
                }
            }

            distances.Sort();
            return distances.Count > 0 ? distances[distances.Count / 2] : Usual;
        }
    }
}
