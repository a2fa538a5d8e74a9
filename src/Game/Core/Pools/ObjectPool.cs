using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The rows of one list. They are copies of a model row that stands in the screen, and end with it.</summary>
/// <param name="model">The row to copy; it is hidden.</param>
/// <param name="poolTransform">Where rows appear.</param>
/// <param name="onGet">Runs for each row that is handed out.</param>
/// <param name="onRelease">Runs for each row that comes back.</param>
public sealed class ObjectPool<T> where T : Component
{
    readonly T m_Model;
    readonly SceneObject m_PoolTransform;
    readonly Action<T>? m_OnGet, m_OnRelease;
    readonly Queue<T> m_InactiveQueue = [];
    readonly List<T> m_ActiveList = [];

    public ObjectPool(T model, SceneObject poolTransform, Action<T>? onGet = null, Action<T>? onRelease = null)
    {
        (m_Model, m_PoolTransform, m_OnGet, m_OnRelease) = (model, poolTransform, onGet, onRelease);
        model.SetActive(false);
    }

    /// <summary>Rows that are handed out, in that order.</summary>
    public IReadOnlyList<T> Active => m_ActiveList;

    /// <summary>A row at the end of the list.</summary>
    public T Get()
    {
        T? row;
        do
            if (!m_InactiveQueue.TryDequeue(out row))
                row = m_Model.Copy(m_PoolTransform, active: false);
        while (row.IsDestroyed);
        row.SetActive(true);
        m_ActiveList.Add(row);
        m_OnGet?.Invoke(row);
        row.Object.MoveToFront();
        return row;
    }

    public void Release(T element)
    {
        if (!m_ActiveList.Remove(element) || element.IsDestroyed)
            return;
        m_OnRelease?.Invoke(element);
        m_InactiveQueue.Enqueue(element);
        element.SetActive(false);
    }

    public void ReleaseAll()
    {
        foreach (var row in m_ActiveList.ToArray())
            Release(row);
    }
}
