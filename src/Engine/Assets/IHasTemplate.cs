namespace Velmora.Engine;

/// <summary>An asset (a model) that can also be loaded as an object to copy, which shows it.</summary>
public interface IHasTemplate
{
    SceneObject Template { get; }
}
