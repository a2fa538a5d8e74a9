namespace Velmora.Engine;

/// <summary>A component with named parts that become objects below its own only when they are looked for, like the bones of a model.</summary>
public interface IHasParts
{
    SceneObject? FindPart(string name);
}
