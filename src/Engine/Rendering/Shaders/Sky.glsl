// A dome around the camera: soft bands of colour, a warm glow round the sun, drifting clouds, a few stars.
uniform vec4 _Top;
uniform vec4 _Middle;
uniform vec4 _Horizon;
uniform vec4 _Cloud;
uniform float _Stars;

#ifdef VERTEX
out vec3 way;

void main()
{
    way = Position;
    gl_Position = toPicture(EYE + Position).xyww;
}
#else
in vec3 way;

float noise(vec2 at)
{
    vec2 cell = floor(at), part = fract(at);
    part = part * part * (3.0 - 2.0 * part);
    vec4 corner = fract(sin(vec4(dot(cell, vec2(127.1, 311.7)), dot(cell + vec2(1, 0), vec2(127.1, 311.7)),
        dot(cell + vec2(0, 1), vec2(127.1, 311.7)), dot(cell + vec2(1, 1), vec2(127.1, 311.7)))) * 43758.5453);
    return mix(mix(corner.x, corner.y, part.x), mix(corner.z, corner.w, part.x), part.y);
}

void main()
{
    vec3 look = normalize(way);
    float height = max(look.y, 0.0);
    vec3 color = mix(_Horizon.rgb, _Middle.rgb, smoothstep(0.0, 0.22, height));
    color = mix(color, _Top.rgb, smoothstep(0.15, 0.75, height));
    float sun = max(dot(look, -SUN_DIRECTION), 0.0);
    color += SUN_COLOR * (pow(sun, 12.0) * 0.25 + smoothstep(0.9985, 0.9992, sun) * 0.8);
    if (look.y > 0.02)
    {
        vec2 at = look.xz / (look.y + 0.12) * 1.4 + TIME * 0.008;
        float cloud = noise(at) * 0.6 + noise(at * 2.3 + 4.0) * 0.3 + noise(at * 5.1) * 0.1;
        cloud = smoothstep(0.52, 0.66, cloud) * smoothstep(0.02, 0.2, look.y);
        color = mix(color, _Cloud.rgb, cloud * _Cloud.a);
        vec2 star = look.xz / (look.y + 0.5) * 60.0;
        vec2 spark = floor(star);
        float bright = fract(sin(dot(spark, vec2(12.99, 78.23))) * 43758.5);
        color += _Stars * step(0.985, bright) * smoothstep(0.35, 0.05, length(fract(star) - 0.5)) * height;
    }
    Result = vec4(color, 1.0);
}
#endif
