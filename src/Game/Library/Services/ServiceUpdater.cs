using Quillory.Core;

namespace Quillory
{
    /// <summary>Something that is no component and still wants to act every frame: see <see cref="ServiceUpdater"/>.</summary>
    public interface IUpdatable
    {
        void Update();
    }
}

namespace Quillory.Core
{
    public sealed class ServiceUpdater : Singleton<ServiceUpdater>
    {
        private readonly List<IUpdatable> updatables = [];

        public void Add(IUpdatable updatable) => updatables.Add(updatable);

        public void Remove(IUpdatable updatable) => updatables.Remove(updatable);

        protected override void OnUpdate()
        {
            // What is added meanwhile has its turn in this frame too.
            for (int i = 0; i < updatables.Count; i++)
            {
                updatables[i].Update();
            }
        }
    }
}
