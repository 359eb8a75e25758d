namespace Bravonauts.Menus;

/// <summary>What leads from one scene to others as soon as it is touched. Who wants to stay takes it away.</summary>
public abstract class WayOut : Component;
