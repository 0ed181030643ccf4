/*
 * Begin hands a machine over here, and OnUpdate then moves it on by at most one step a frame. Each
 * thread caches its own Instance, found on the stage or created at first use.
 */
using CrumbClub.Engine;

namespace CrumbClub.Online;

/// <summary>Updates machines each frame until they end.</summary>
public sealed class ServerTaskMachineRunner : Component
{
    [ThreadStatic]
    private static ServerTaskMachineRunner? s_instance;

    private readonly List<ServerTaskMachine> m_machines = [];

    public static ServerTaskMachineRunner Instance
    {
        get
        {
            if (s_instance == null)
                s_instance = Stage.Current.Find<ServerTaskMachineRunner>()
                    ?? new SceneObject("Server Task Machine Runner").Add<ServerTaskMachineRunner>();
            return s_instance;
        }
    }

    public void RunTaskMachine(ServerTaskMachine machine) => m_machines.Add(machine);

    protected override void OnUpdate()
    {
        // Not foreach: a machine that ends may start another.
        for (var i = 0; i < m_machines.Count; i++)
            m_machines[i].Update();
        // A machine sets its result before it calls back, so it can go in the same frame; removing
        // after the loop keeps the indexes valid.
        m_machines.RemoveAll(machine => machine.TaskResult != ServerTaskMachine.Result.Undetermined);
    }
}
